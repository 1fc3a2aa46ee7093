import { lazyScreen } from '../ui/lazy-screen';

export type { ProgramsScreenProps } from './programs/programs-screen';

export const ProgramsScreen = lazyScreen(() =>
  import('./programs/programs-screen').then((room) => room.ProgramsScreen),
);
