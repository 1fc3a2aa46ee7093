import { keptFor } from '../../base/kept';
import { MAGAZINE_DATE_SOURCE, MAGAZINE_SOURCE } from '../../content/magazine';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { isMagazineSource } from '../catalogue/magazine';

/** The element that stands for the magazine: the app's own, else the first that leads there. */
export const findMagazineElement = keptFor((root: BoardDocument): BoardTreeEntry | undefined => {
  const found = flattenBoardTree(root).filter(
    ({ node: { source, url } }) => source !== MAGAZINE_DATE_SOURCE && isMagazineSource(source, url),
  );
  return found.find(({ node }) => node.source === MAGAZINE_SOURCE) ?? found[0];
});
