import { expect, test } from 'vitest';
import { safeFileName } from './file-name';

test.each([
  ['Garten 2026.ruv.json', 'Garten 2026.ruv.json'],
  ['../../.ssh/Schlüssel.json', 'Schlüssel.json'],
  ['..\\..\\start.bat', 'start.bat'],
  ['.\u0000.. .profile\n', 'profile'],
  [`${'ب'.repeat(200)}.ruv.json`, `${'ب'.repeat(141)}.ruv.json`],
  ['a/..', 'Plexa'],
  ['', 'Plexa'],
])('%j is saved as %j', (name, safe) => {
  expect(safeFileName(name)).toBe(safe);
});
