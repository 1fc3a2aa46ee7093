import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { filesBelow } from '../../../platform/files-below';

const SEARCHES = [
  'atlas/atlas-search-form',
  'mainmap/line/cards/website/website-card',
  'mainmap/panels/search/capture-search',
  'mainmap/panels/search/search-field',
  'mainmap/standard/project-panel',
  'readers/pdf/text/find-form',
  'tools/language/dictionary-lookup',
];

/** Nobody writes in them. */
const CHOICES = ['mainmap/line/cards/move-card'];

/** What they hold is kept by the component around them. */
const PARTS = [
  'mainmap/panels/create/quick-add-form',
  'online/community/report-form',
  'online/messenger/message-form',
  'online/lines/moderation',
  'online/share/editor-share-dialog',
  'tools/language/meaning-editor',
];

test('every form in which people write keeps it: use KeptForm or useKeptState', () => {
  // The page of all pieces only shows how forms look.
  const files = filesBelow('src').filter((file) => /^(?!pieces\/).*(?<!\.test)\.tsx$/.test(file));
  const forgetful = files.filter((file) => {
    const code = readFileSync(`src/${file}`, 'utf8');
    return /<form\b/.test(code) && !/\buseKept\w+[(<]/.test(code);
  });
  expect(forgetful.map((file) => file.replace('.tsx', '')).sort()).toEqual([...SEARCHES, ...CHOICES, ...PARTS].sort());
});
