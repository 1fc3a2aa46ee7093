import { CANVAS_MEASUREMENTS } from './canvas';
import { CATALOGUE_MEASUREMENTS } from './catalogue';
import { CHECKING_MEASUREMENTS } from './checking';
import { CONVERTING_MEASUREMENTS } from './converting';
import { DICTIONARY_MEASUREMENTS } from './dictionary';
import { LEGAL_LINE_MEASUREMENTS } from './legal-line';
import { LINE_MEASUREMENTS } from './line';
import { MAP_MEASUREMENTS } from './main-map';
import type { Measurement, ProjectMeasurement } from './measurement';
import { OPERATION_MEASUREMENTS } from './operations';
import { ORDER_MEASUREMENTS } from './order';
import { TABLE_MEASUREMENTS } from './order-table';
import { PHOTO_MEASUREMENTS } from './photos';
import { PIECE_MEASUREMENTS } from './pieces';
import { PROGRAM_MEASUREMENTS } from './programs';
import { READING_MEASUREMENTS } from './reading';
import { DESK_MEASUREMENTS } from './reading-desk';
import { STANDARD_ORDER_MEASUREMENTS } from './standard-orders';
import { STORE_MEASUREMENTS } from './store';
import { STUDIO_MEASUREMENTS } from './studio';
import { SWIPE_MEASUREMENTS } from './swipe';
import { TIMELINE_MEASUREMENTS } from './timeline';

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
  ...STORE_MEASUREMENTS,
  ...STUDIO_MEASUREMENTS,
  ...TIMELINE_MEASUREMENTS,
  ...SWIPE_MEASUREMENTS,
  ...TABLE_MEASUREMENTS,
  ...LEGAL_LINE_MEASUREMENTS,
  ...DICTIONARY_MEASUREMENTS,
];
