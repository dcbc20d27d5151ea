import { useState } from 'react';
import { type Once, oneAtATime } from '../utils/oneAtATime';

/** Returns a function that runs one piece of work at a time, and ignores further taps until it has ended. */
export const useOneAtATime = (): Once => useState(oneAtATime)[0];
