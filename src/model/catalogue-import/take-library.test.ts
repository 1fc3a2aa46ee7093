/*
 * Checks that volumes and packets of the library become elements with the right kind, facts and
 * relations, and that taking them again changes nothing. The expected values come mostly from the
 * library's own lists, so the tests follow its content. A repeated import has to return the very
 * same root, which holds only if the import writes nothing when nothing is missing.
 */
import { expect, test } from 'vitest';
import { LIBRARY_PACKETS } from '../../content/library/packets';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { boardOf, element, frozen } from '../../testing/boards';
import { findAtlasVolume, packetAtlasEntry } from '../catalogue/library';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { importAtlasVolume, importLibraryPacket } from './take-library';

const empty = frozen(boardOf('root', []));
/**
 * Depends on the order of the packets: the last test expects the first one to have the id "ruv".
 */
const [RUV, SERIES] = LIBRARY_PACKETS as [(typeof LIBRARY_PACKETS)[0], (typeof LIBRARY_PACKETS)[0]];

// The two ids cover both ways to get an element, as the key "sittra" has a branch of its own in
// takeVolume.
test.each([
  ['atlas-volume:velkar', 'Stein und Weg'],
  ['atlas-volume:sittra', 'Stein und Weg'],
])('%s becomes one book with its topics', (id, publisher) => {
  const volume = findAtlasVolume(id)!;
  const { root, ref } = importAtlasVolume(empty, volume);
  const { element: book } = functionalRecordOf(root, ref);
  expect(book).toMatchObject({ importId: `catalogue:${id}`, kind: 'document', contentType: 'book' });
  const valuesOf = (name: string) => book!.facts!.filter(({ property }) => property === name).map(({ value }) => value);
  // Topics must equal the volume's tags in the same order, with exactly one publisher and one
  // number of pages.
  expect(['topic', 'publisher', 'pages'].map(valuesOf)).toEqual([volume.tags, [publisher], [volume.pages]]);
  expect(Object.values(functionalWorkspaceOf(root).assignments)).toEqual([['bib']]);

  const again = importAtlasVolume(root, volume);
  expect(again.ref).toEqual(ref);
  expect(again.root).toBe(root);
});

test('a packet refers to its works and videos once', () => {
  const { root, ref } = importLibraryPacket(empty, SERIES, 'de');
  const names = functionalRecordOf(root, ref).element!.relations!.map(({ conceptId }) => conceptId);
  // The works are counted from the library, but the 5 for the videos is fixed and has to change
  // with them.
  expect(names).toHaveLength(ATLAS_VOLUMES.filter(({ packet }) => packet === SERIES.id).length + 5);
  expect(importLibraryPacket(root, SERIES, 'de').root).toBe(root);
});

test('the person’s link to a packet becomes the packet', () => {
  // The link has the packet's address but no import id. That difference alone is enough to make
  // the import write the id and the new kind.
  const link = element('link', { url: packetAtlasEntry(RUV, 'de').url }, 'link');
  const { root, ref, reused } = importLibraryPacket(boardOf('root', [link]), RUV, 'de');
  expect({ reused, nodeId: ref.nodeId }).toEqual({ reused: true, nodeId: 'link' });
  expect(functionalRecordOf(root, ref).element).toMatchObject({
    importId: 'catalogue:bib-packet:ruv',
    kind: 'collection',
  });
});
