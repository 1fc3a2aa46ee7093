import { westernDigits } from '../../base/text';
import type { StandardRecord } from '../../model/records/standard-record';

/** Leads out of the app to what a record is about. */
export interface RecordWay {
  name: 'phone' | 'email' | 'map';
  /** The number or the address. */
  text: string;
  href: string;
}

/** How somebody can be reached. */
export function contactWays({ contact }: StandardRecord): readonly RecordWay[] {
  const { phone = '', email } = contact ?? {};
  const text = westernDigits(phone);
  const dialled = firstNumberIn(text);
  return [
    ...(dialled ? [{ name: 'phone', text, href: `tel:${dialled}` } as const] : []),
    ...(email ? [{ name: 'email', text: email, href: `mailto:${encodeURIComponent(email)}` } as const] : []),
  ];
}

/** A slash may follow the area code. Before a zero or a plus it separates two numbers. */
const NUMBERS = /\+?\d(?:[\d\s().\p{Dash}]|\/(?!\s*[+0]))*/gu;

/** What to dial. People add names, hours and further numbers to the first one. */
function firstNumberIn(text: string): string | undefined {
  const numbers = (text.match(NUMBERS) ?? []).map((number) =>
    // After the country code, the zero in brackets isn't dialled.
    number.replace(/(?<=^(?:\+|00)[\d\s]+)\(0\)/, '').replace(/[^+\d]/g, ''),
  );
  return numbers.find(({ length }) => length >= 3) ?? numbers[0];
}

const MAPS = 'https://www.openstreetmap.org';

/** Where a place shows on a public map. */
function mapWays({ place = {} }: StandardRecord): readonly RecordWay[] {
  const { address = '', latitude, longitude } = place;
  const isMeasured = latitude !== undefined && longitude !== undefined;
  if (!isMeasured && !address) return [];
  const href = isMeasured
    ? `${MAPS}/?mlat=${latitude}&mlon=${longitude}#map=16/${latitude}/${longitude}`
    : `${MAPS}/search?query=${encodeURIComponent(address)}`;
  return [{ name: 'map', text: address, href }];
}

export const recordWays = (record: StandardRecord): readonly RecordWay[] => [
  ...contactWays(record),
  ...mapWays(record),
];
