import { CHECKING_MEASUREMENTS } from './checking';
import { CONVERTING_MEASUREMENTS } from './converting';
import { DICTIONARY_MEASUREMENTS } from './dictionary';
import type { Measurement, ProjectMeasurement } from './measurement';
import { OPERATION_MEASUREMENTS } from './operations';
import { ORDER_MEASUREMENTS } from './order';
import { CANVAS_MEASUREMENTS } from './screens/canvas';
import { CATALOGUE_MEASUREMENTS } from './screens/catalogue';
import { LEGAL_LINE_MEASUREMENTS } from './screens/legal-line';
import { LINE_MEASUREMENTS } from './screens/line';
import { MAP_MEASUREMENTS } from './screens/main-map';
import { TABLE_MEASUREMENTS } from './screens/order-table';
import { PHOTO_MEASUREMENTS } from './screens/photos';
import { PIECE_MEASUREMENTS } from './screens/pieces';
import { PROGRAM_MEASUREMENTS } from './screens/programs';
import { READING_MEASUREMENTS } from './screens/reading';
import { DESK_MEASUREMENTS } from './screens/reading-desk';
import { SAVING_MEASUREMENTS } from './screens/saving';
import { STANDARD_ORDER_MEASUREMENTS } from './screens/standard-orders';
import { START_MEASUREMENTS } from './screens/start';
import { STUDIO_MEASUREMENTS } from './screens/studio';
import { SWIPE_MEASUREMENTS } from './screens/swipe';
import { TIMELINE_MEASUREMENTS } from './screens/timeline';
import { WRITING_MEASUREMENTS } from './screens/writing';
import { SERVER_MEASUREMENTS } from './server/requests';
import { STORE_MEASUREMENTS } from './store';
import { UNDO_MEASUREMENTS } from './undo';

export const MEASUREMENTS: readonly (Measurement | ProjectMeasurement)[] = [
  ...PIECE_MEASUREMENTS,
  ...CATALOGUE_MEASUREMENTS,
  ...CANVAS_MEASUREMENTS,
  ...CHECKING_MEASUREMENTS,
  ...CONVERTING_MEASUREMENTS,
  ...MAP_MEASUREMENTS,
  ...LINE_MEASUREMENTS,
  ...OPERATION_MEASUREMENTS,
  ...ORDER_MEASUREMENTS,
  ...PHOTO_MEASUREMENTS,
  ...PROGRAM_MEASUREMENTS,
  ...READING_MEASUREMENTS,
  ...DESK_MEASUREMENTS,
  ...STANDARD_ORDER_MEASUREMENTS,
  ...SAVING_MEASUREMENTS,
  ...SERVER_MEASUREMENTS,
  ...STORE_MEASUREMENTS,
  ...START_MEASUREMENTS,
  ...STUDIO_MEASUREMENTS,
  ...TIMELINE_MEASUREMENTS,
  ...UNDO_MEASUREMENTS,
  ...WRITING_MEASUREMENTS,
  ...SWIPE_MEASUREMENTS,
  ...TABLE_MEASUREMENTS,
  ...LEGAL_LINE_MEASUREMENTS,
  ...DICTIONARY_MEASUREMENTS,
];
