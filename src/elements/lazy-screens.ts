import { lazyScreen } from '../ui/lazy-screen';

export const MyElements = lazyScreen(() => import('./personal/my-elements').then((module) => module.MyElements));
