import type { Locale } from '../../base/languages';
import { mapBoards } from '../board/all-boards/map-boards';
import type { BoardDocument } from '../board/types';
import { UNTITLED_MAP } from '../categories/own-map';
import { withoutPlace } from '../files/passed-on/without-place';
import { mapTable } from '../records/map/map-references';

/** What is sent to the server to publish a map. Its photos don't tell where they were taken. */
export const publicPost = (map: BoardDocument, language: Locale) => ({
  body: map.title || UNTITLED_MAP,
  kind: 'interpretation',
  visibility: 'public',
  language,
  context: {},
  map: mapBoards(map, (board) => ({
    ...board,
    assets: mapTable(board.assets, (id, file) => [id, withoutPlace(file)]),
  })),
});
