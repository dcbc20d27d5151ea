import { useState } from 'react';
import { type Once, oneAtATime } from '../utils/oneAtATime';

/** `oneAtATime` for as long as a component stands. */
export const useOneAtATime = (): Once => useState(oneAtATime)[0];
