/*
 * Checks how names and stored paths of system icons lead to the current icon set. The first test
 * goes from a name through its alias to a file with the right extension. The second feeds older
 * paths to the migration and expects either a current path or the same path back.
 */
import { expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { migrateIconUrl, systemIconUrl } from './icon-paths';

test('a system icon is found by all its names, with the extension of its file', () => {
  // "group-time" is an alias of "appointment". "constructor" exists on every plain object, so it
  // gets the default only if inherited members don't count as names.
  const cases = {
    calendar: 'calendar.jpg',
    messages: 'messages.png',
    folder: 'folder.webp',
    'group-time': 'appointment.webp',
    nonsense: 'element.webp',
    constructor: 'element.webp',
  };
  for (const [name, file] of Object.entries(cases)) expect(systemIconUrl(name)).toBe(`/plexa/assets/icons-574/${file}`);
});

test('paths of older icon sets are replaced, all others are kept', () => {
  // In "system-v4" only "folders" has a successor. The PNG path stays because the migration
  // recognizes only WebP files.
  const cases = [
    ['system-v4/folders.webp', undefined, 'icons-574/folder.webp'],
    ['system-v4/book.webp', undefined, 'system-v4/book.webp'],
    ['system-v53/social.webp', undefined, 'icons-574/messages.png'],
    ['system-v53/element.webp', 'task', 'icons-574/task.webp'],
    ['icons-573/book.webp', undefined, 'icons-574/book.jpg'],
    ['icons-573/constructor.webp', undefined, 'icons-573/constructor.webp'],
    ['icons-573/two_words.webp', undefined, 'icons-573/two_words.webp'],
    ['icons-573/book.png', undefined, 'icons-573/book.png'],
  ] as const;
  for (const [old, kind, current] of cases) {
    expect(migrateIconUrl(`/plexa/assets/${old}`, kind)).toBe(`/plexa/assets/${current}`);
  }
  expect(migrateIconUrl(`${SITE_ORIGIN}/plexa/assets/icons-573/task.webp`)).toBe('/plexa/assets/icons-574/task.webp');
});
