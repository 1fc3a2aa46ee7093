/*
 * Checks that titles become usable file names, with separators, control signs and leading dots
 * replaced or removed.
 */
import { expect, test } from 'vitest';
import { safeFileName } from './file-name';

// The long name keeps its nine-character ending, so 141 letters remain of 150.
test.each([
  ['Garten 2026.ruv.json', 'Garten 2026.ruv.json'],
  ['Miete 3/2027: "Köln"\nund Bonn?.korvo.json', 'Miete 3-2027 Köln und Bonn.korvo.json'],
  ['Foto \u202egpj.exe', 'Foto gpj.exe'],
  ['../../.ssh/Schlüssel.json', 'ssh-Schlüssel.json'],
  ['..\\..\\start.bat', 'start.bat'],
  ['.\u0000.. .profile\n', 'profile'],
  [`${'ب'.repeat(200)}.ruv.json`, `${'ب'.repeat(141)}.ruv.json`],
  ['a/..', 'a-'],
  ['', 'Plexa'],
])('%j is saved as %j', (name, safe) => {
  expect(safeFileName(name)).toBe(safe);
});
