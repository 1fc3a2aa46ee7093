import { expect, test } from 'vitest';
import type { ViewKey } from '../../model/pages/view-keys';
import { projectOf } from '../../testing/boards';
import { workspacePageTitle } from './page-title';

const project = projectOf({ garden: { node: { text: 'Garten' }, record: { personalMapline: true } } });
const KEY = '["root","garden"]';

test.each<[ViewKey, string, string]>([
  ['atlas', 'Atlas', 'Atlas'],
  ['timeline', 'Order Home', 'Timeline'],
  ['upload-documents', 'Dokumente', 'Documents'],
  ['agenda', 'Agenda', 'Agenda'],
  ['source-order', 'Quellen', 'Sources'],
  ['line-messenger', 'Messenger', 'Messenger'],
  ['packages', 'Elementkategorie', 'Element category'],
  ['word:Haus: Umbau', 'Haus: Umbau', 'Haus: Umbau'],
  [`personal:${KEY}`, 'Garten', 'Garten'],
  [`ordered:${KEY}`, 'Garten', 'Garten'],
  ['ordered:["root","gone"]', 'Elements', 'Elements'],
])('%s is called %s, %s', (view, german, english) => {
  expect([workspacePageTitle(view, 'de', project), workspacePageTitle(view, 'en', project)]).toEqual([german, english]);
});
