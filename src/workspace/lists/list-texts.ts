import { localizedText } from '../../base/languages';

/** The 16 built-in lists together. */
export const STANDARD_ORDERS_LABEL = localizedText('Listen', 'Lists', 'Listes', 'القوائم', 'Listeler', 'Listas');
