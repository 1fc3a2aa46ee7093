import { createBoard } from '../../src/model/board/create';
import type { BoardDocument } from '../../src/model/board/types';
import { validateBoardTree } from '../../src/model/board/validate-tree';
import { editRoot } from '../../src/model/edit/edit-root';
import { addEditorElement } from '../../src/model/editor/editor-element';
import { appendToLine } from '../../src/model/editor/editor-line';
import { attachMedia } from '../../src/model/editor/editor-media';
import type { ElementRef } from '../../src/model/records/element-ref';
import { takePhotos } from './table-photos';

const CHAPTERS = 45;
const PHOTOS = 60;
const PARAGRAPHS = 12;
const PARAGRAPH =
  'Am Morgen lag der Hafen im Nebel, und niemand wusste, ob die Fähre noch kommen würde. Sie stand mit ihrem Koffer ' +
  'am Geländer und zählte die Möwen, bis es zu viele wurden. Dann hörte sie das Horn, weit draußen, zweimal kurz und ' +
  'einmal lang, wie früher, als ihr Vater noch an Bord war und sie es bis in die Küche hörten. ';

/** A project with one work: a book of 45 chapters with 4,000 letters each, and 60 photos between them. */
export async function bookProject(): Promise<{ project: BoardDocument; book: ElementRef }> {
  const photos = await takePhotos();
  const { root, value: book } = editRoot(createBoard('Buch'), (draft) => {
    const parent = addEditorElement(draft, { title: 'Die Fähre', parent: null, isFolder: true });
    const partOf = (title: string) => addEditorElement(draft, { title, parent, isFolder: false });
    const parts: ElementRef[] = [];
    for (let at = 0; at < PHOTOS; at += 1) {
      if (at < CHAPTERS) {
        const chapter = partOf(`Kapitel ${at + 1}`);
        draft.adjustNode(chapter, { body: Array(PARAGRAPHS).fill(PARAGRAPH.trim()).join('\n\n') });
        parts.push(chapter);
      }
      const photo = partOf(`Foto ${at + 1}`);
      const number = at % photos.length;
      const asset = { id: `photo-${number}`, name: `${number}.jpg`, mime: 'image/jpeg', src: photos[number]! };
      attachMedia(draft, photo, asset, false);
      parts.push(photo);
    }
    appendToLine(draft, parent, ...parts);
    return parent;
  });
  return { project: validateBoardTree(root), book };
}
