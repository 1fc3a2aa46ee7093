import { expect, test } from 'vitest';
import { cleanBoardForSharing } from '../../model/board/all-boards/clean-board';
import type { BoardDocument } from '../../model/board/types';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { publicPost } from '../../model/lines/public-post';
import { publicBoard } from '../../model/map/for-others';
import { buildProfileBoard } from '../../model/map/profile-items';
import { checkedElementPackage } from '../../model/packages/checked-export';
import { exportElementPackage } from '../../model/packages/export-package';
import { workText } from '../../model/packages/work-text';
import type { ElementRef } from '../../model/records/element-ref';
import { tidied } from '../../studio/core/projects/tidied';
import { privateProject, WAYS_TO_ARCHIVE } from './private-project';
import { filesWith } from './source-files';

/** How code looks that sends something, saves it as a file or gives it to another program. */
const LEADS_OUT =
  /\b(fetch|sendFromAccount|request(ServerJson|Foundation|EditorShare)|save(Json|Blob|BoardFile)|shareText|shareFileNatively|exportToNativeHost)\(|navigator\.(share|sendBeacon|clipboard)\b/;

/** The files that give parts of a project to others, and what others get. */
const FOR_OTHERS: Readonly<Record<string, (root: BoardDocument, work: ElementRef) => unknown>> = {
  'elements/editor/send-sheet.tsx': (root, work) => workText(exportElementPackage(root, work), 'de'),
  'elements/editor/use-export.ts': checkedElementPackage,
  'online/community/public-map-section.tsx': (root) => publicPost(cleanBoardForSharing(publicBoard(root)!), 'de'),
  'online/share/protocol.ts': checkedElementPackage,
  // The other files that it writes are the person's own.
  'studio/core/projects/project-files.ts': (root) => boardTreeToGraph(buildProfileBoard(root)),
};

/** All other files, by what they let out. */
const HARMLESS: Readonly<Record<string, readonly string[]>> = {
  'what the person types or draws there': [
    'mainmap/panels/search/public-search.tsx',
    'online/community/element-comments.tsx',
    'online/community/report-form.tsx',
    'online/lines/moderation.tsx',
    'online/messenger/contacts.ts',
    'online/share/use-share.ts',
    'studio/picture/export-board-picture.ts',
    'tools/language/language-comparison-tool.tsx',
    'tools/work-pass/use-pass-actions.ts',
  ],
  'the words that stand above the button': ['ui/records/send-button.tsx'],
  'a file that the person keeps': [
    'readers/pdf/original-link.tsx',
    'readers/sheets/save-file-button.tsx',
    'studio/core/projects/offer-broken.ts',
    'ui/cards/file-cards.tsx',
    'ui/files/save-board-file.ts',
  ],
  'what is public already': [
    'mainmap/line/cards/animals/animal-learning-pack.tsx',
    'online/share/editor-share-dialog.tsx',
    'readers/packet/pdf-download-button.tsx',
    'readers/packet/volume-zip.ts',
  ],
  'only which public thing is wanted, kept or blocked': [
    'online/community/block-user-button.tsx',
    'online/community/terms-gate.tsx',
    'online/community/use-replies.ts',
    'online/lines/panel/use-feed.ts',
    'online/lines/reader/published-line-reader.tsx',
    'online/lines/use-collection.ts',
    'online/lines/use-notifications.ts',
    'online/own-element-tile.tsx',
    'pieces/samples/sample-project.ts',
    'shell/catalogue/site-line.ts',
    'shell/catalogue/site-logo.ts',
    'shell/catalogue/website-reading.ts',
    'ui/notices/missing-part.ts',
    'workspace/intake/line-order.ts',
    'workspace/intake/use-contributions.ts',
  ],
  'what the files above give them': [
    'online/lines/service.ts',
    'shell/files/save-file.ts',
    'shell/files/share-text.ts',
    'shell/native/export-file.ts',
    'shell/native/share-file.ts',
    'shell/server/fetch-whole.ts',
    'shell/server/requests.ts',
    'shell/server/session.ts',
  ],
};

test('whoever lets something out is listed here', () => {
  const listed = [...Object.keys(FOR_OTHERS), ...Object.values(HARMLESS).flat()];
  expect(filesWith(LEADS_OUT), 'Ask `isForOthers` for parts of a project.').toEqual(listed.sort());
});

test.each(Object.entries(FOR_OTHERS))('others learn nothing private from %s', async (_, give) => {
  for (const putAway of WAYS_TO_ARCHIVE) {
    const { root, work } = privateProject(putAway);
    for (const project of [root, await tidied(root)]) {
      const given = JSON.stringify(give(project, work));
      expect(given).toMatch(/Foto|Am Meer/);
      expect(secretsIn(given), putAway.name).toEqual([]);
    }
  }
});

test('whoever offers to pass on a work names what goes along from the archive', () => {
  const offers = filesWith(/= useExport\(/);
  expect(offers).not.toEqual([]);
  expect(filesWith(/<ArchivedParts\b/)).toEqual(offers);
});

/** The places of the private texts in what others get, also in its photos. */
function secretsIn(given: string): string[] {
  const text = given.replace(/base64,([\w+/=]+)/g, (_, data: string) => atob(data));
  return [...new Set(Array.from(text.matchAll(/geheim:? ?([\p{L}-]+)/gu), ([, place]) => place!))].sort();
}
