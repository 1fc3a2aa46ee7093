import { westernDigits } from '../../base/text';
import type { StandardRecord } from '../../model/records/standard-record';

export interface ContactWay {
  name: 'phone' | 'email';
  /** The number or the address. */
  text: string;
  href: string;
}

/** How somebody can be reached. */
export function contactWays({ contact }: StandardRecord): readonly ContactWay[] {
  const { phone = '', email } = contact ?? {};
  const text = westernDigits(phone);
  const dialled = text.replace(/[^+\d]/g, '');
  return [
    ...(dialled ? [{ name: 'phone', text, href: `tel:${dialled}` } as const] : []),
    ...(email ? [{ name: 'email', text: email, href: `mailto:${encodeURIComponent(email)}` } as const] : []),
  ];
}
