import { ownValue } from '../../../base/lookup';
import { refuse } from '../../../base/refuse';
import { ACCEPTED_FILE_EXTENSIONS, ACCEPTED_MEDIA_TYPES } from '../../../content/files/uploads';
import { FILE_NOTICES } from '../../../content/texts/file-notices';
import type { BoardDocument, GridCell } from '../../../model/board/types';
import {
  insertMedia,
  type MediaPlace,
  type ReadMedia,
  setBackground,
  setCover,
} from '../../../model/canvas/insert-media';
import { type Draft, editRoot } from '../../../model/edit/edit-root';
import type { PreparedFile } from '../../../model/files/prepare-file';
import { checkProjectRoom } from '../../../model/files/project-room';
import { uploadMimeType } from '../../../model/files/uploads';
import type { ElementRef } from '../../../model/records/element-ref';
import { BOARD_LIMITS } from '../../../model/records/limits';
import { mediaDimensions } from '../../../shell/files/media-dimensions';
import { pickFiles } from '../../../shell/files/pick-files';
import { type RefusedFile, readEach } from '../../../shell/files/read-each';
import { readUpload } from '../../../shell/files/read-upload';
import { aboutCalendars, incompleteCalendars } from '../../../ui/notices/incomplete-calendars';
import { showNotice } from '../../../ui/notices/notices';
import { showRefusal } from '../../../ui/notices/refusal';
import { namesOfRefused, reasonsOfRefused } from '../../../ui/notices/refused-files';
import { whileUnsaved } from '../../../ui/pending-changes';
import type { MediaRequest } from '../../../ui/tiles-view-props';
import { notify } from '../notify';
import type { StudioStore } from '../store';

/** Where new elements appear: on the map from a cell on, or on the free canvas around a point. */
type NewMediaPlace = Pick<MediaPlace, 'cell' | 'point' | 'flatness'>;

/**
 * Adds files to the open board: as new elements, as a cover, or as its background. Returns the new elements. Undefined:
 * all files were refused, or another board was opened meanwhile.
 */
export const insertFiles = (
  { whileBusy, getRoot, getBoard, commit, setState }: StudioStore,
  boardId: string,
  files: readonly File[],
  request: MediaRequest,
  place: NewMediaPlace = {},
): Promise<readonly ElementRef[] | undefined> =>
  whileUnsaved(
    whileBusy(async () => {
      try {
        if (getBoard().id !== boardId) return undefined;
        checkRoom(getRoot(), getBoard(), files);
        if (request.kind !== 'element' && !isPicture(files)) {
          notify(FILE_NOTICES.pictureOnly);
          return undefined;
        }
        const { taken: media, refused } = await readEach(files, readMedium);
        if (getBoard().id !== boardId) return undefined;
        if (media.length === 0) {
          tellOfFiles([], refused);
          return undefined;
        }

        const { root, value: refs } = editRoot(getRoot(), (draft) => take(draft, boardId, media, request, place));
        commit(root);
        const [first] = refs;
        if (first) {
          const selection = refs.filter((ref) => ref.boardId === boardId).map(({ nodeId }) => nodeId);
          setState(place.point ? { selection } : { selection, focusId: first.nodeId });
        }
        tellOfFiles(
          media.map(({ file }) => file),
          refused,
        );
        return refs;
      } catch (refusal) {
        showRefusal(refusal, getRoot());
        return undefined;
      }
    }),
  );

/** Asks for files and inserts them. */
export async function pickMedia(
  store: StudioStore,
  request: MediaRequest,
  accept: string = ACCEPTED_MEDIA_TYPES.image,
  cell?: GridCell,
): Promise<readonly ElementRef[] | undefined> {
  const boardId = store.getBoard().id;
  const files = await pickFiles({ accept, multiple: request.kind === 'element' });
  return files.length > 0 ? insertFiles(store, boardId, files, request, { cell }) : undefined;
}

/** The accepted types of the file picker for a kind of element. */
export const acceptedTypes = (kind: string): string => ownValue(ACCEPTED_MEDIA_TYPES, kind) ?? ACCEPTED_FILE_EXTENSIONS;

/** Refuses files that exceed a limit before reading them. */
function checkRoom(root: BoardDocument, board: BoardDocument, files: readonly File[]): void {
  if (board !== root && board.nodes.length + files.length > BOARD_LIMITS.nodes) refuse('limit');
  checkProjectRoom(root, files);
}

const isPicture = (files: readonly File[]): boolean =>
  files.length === 1 && uploadMimeType(files[0]!).startsWith('image/');

async function readMedium(picked: File): Promise<ReadMedia> {
  const file = await readUpload(picked);
  return { file, size: await mediaDimensions(file.asset) };
}

/** Says which files were refused and why, and what is missing of calendars. */
function tellOfFiles(taken: readonly PreparedFile[], refused: readonly RefusedFile[]): void {
  const calendars = aboutCalendars(incompleteCalendars(taken), taken.length + refused.length > 1);
  if (refused.length > 0) {
    const more = [reasonsOfRefused(refused), calendars].filter(Boolean).join('\n');
    notify(FILE_NOTICES.filesRefused, { names: namesOfRefused(refused) }, more);
  } else if (calendars) showNotice({ text: calendars });
}

function take(
  draft: Draft,
  boardId: string,
  media: readonly ReadMedia[],
  { kind, nodeId = '', view = 'inner', surface, catalogue, categoryId }: MediaRequest,
  place: NewMediaPlace,
): readonly ElementRef[] {
  if (kind === 'element') {
    return insertMedia(draft, boardId, media, { ...place, surface, catalogue, categoryId });
  }
  const { asset } = media[0]!.file;
  if (kind === 'cover') setCover(draft, { boardId, nodeId }, asset);
  else setBackground(draft, boardId, view, asset);
  return [];
}
