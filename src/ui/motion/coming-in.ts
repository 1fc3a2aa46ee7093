import { createContext } from 'react';

/** True on a page that is sliding in: its content is rendered in steps, so that the gesture stays smooth. */
export const ComingIn = createContext(false);
