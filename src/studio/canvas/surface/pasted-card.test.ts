import { expect, test } from 'vitest';
import { pastedCard } from './pasted-card';

const long = `Brot\n${'x'.repeat(1000)}`;
const address = `https://a.example/${'x'.repeat(3000)}`;

test.each([
  ['https://a.example/x', { kind: 'link', fields: { text: 'https://a.example/x', url: 'https://a.example/x' } }],
  [' https://a.example/x\n', { kind: 'link', fields: { text: 'https://a.example/x', url: 'https://a.example/x' } }],
  ['https://a.example/ ist gut', { kind: 'note', fields: { text: 'https://a.example/ ist gut' } }],
  ['javascript:alert(1)', { kind: 'note', fields: { text: 'javascript:alert(1)' } }],
  ['Donau\u00addampf\u00a0schiff\r\nfahrt', { kind: 'note', fields: { text: 'Donaudampf schiff\nfahrt' } }],
  [long, { kind: 'note', fields: { text: 'Brot', body: long } }],
  [address, { kind: 'note', fields: { text: address.slice(0, 120), body: address } }],
])('%.30j becomes the right card', (text, card) => {
  expect(pastedCard(text)).toEqual(card);
});
