import { useState } from 'react';
import { type Once, oneAtATime } from '../utils/oneAtATime';

/** A `oneAtATime` that lasts as long as the component. */
export const useOneAtATime = (): Once => useState(oneAtATime)[0];
