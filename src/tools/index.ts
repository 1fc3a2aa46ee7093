import { later } from '../ui/later';

export type { ProgramsScreenProps } from './programs/programs-screen';

export const ProgramsScreen = later(() => import('./programs/programs-screen').then((room) => room.ProgramsScreen));
