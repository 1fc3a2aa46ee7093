import { mapElementRefs } from '../../board/all-boards/map-element-refs';
import type { BoardDocument } from '../../board/types';
import { findElement } from '../element-index';

/** A project without references to elements that it doesn't have. */
export const withoutLostReferences = (root: BoardDocument): BoardDocument =>
  mapElementRefs(root, (ref) => (findElement(root, ref) ? ref : null));
