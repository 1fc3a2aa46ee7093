import { expect, test } from 'vitest';
import { contactWays } from './record-ways';

test.each([
  ['030 / 623 45 67-0', '03062345670'],
  ['0151 2345678, Notdienst 030 999', '01512345678'],
  ['030 6234567 / 0151 2345678', '0306234567'],
  ['Zimmer 4: (030) 62 00 11 (auch WhatsApp)', '030620011'],
  ['+49 (0)30 620011', '+4930620011'],
  ['+٤٩ ٣٠ ١٢٣٤', '+49301234'],
  ['116–117', '116117'],
])('of "%s", %s is dialled', (phone, dialled) => {
  expect(contactWays({ contact: { phone } })).toEqual([expect.objectContaining({ href: `tel:${dialled}` })]);
});
