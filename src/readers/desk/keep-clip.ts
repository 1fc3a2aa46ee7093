import { refuse } from '../../base/refuse';
import { setCover } from '../../model/canvas/insert-media';
import { editRoot } from '../../model/edit/edit-root';
import { readFileAsset } from '../../model/files/board-asset';
import type { PageBox } from '../../model/records/desk-state';
import type { ElementRef } from '../../model/records/element-ref';
import { drawPage, freeCanvas } from '../../shell/pdf/draw-page';
import { borrowPdf } from '../../shell/pdf/shared-pdf';
import { changeProject, noStep } from '../../ui/change-project';
import type { ProjectAccess } from '../../ui/project-access';

/** The width of the picture in CSS pixels. */
const WIDTH = 600;

interface Clip {
  /** The address of the document. */
  src: string;
  page: number;
  box: PageBox;
  name: string;
}

/**
 * Makes the marked area of a page the cover of its thought: lists show it, and it stays when the document is deleted. In a
 * full project there is no room for that.
 */
export async function keepClip(project: ProjectAccess, thought: ElementRef, clip: Clip): Promise<void> {
  const picture = await readFileAsset(await drawClip(clip));
  changeProject(project, (root) => editRoot(root, (draft) => setCover(draft, thought, picture)), {
    undoKey: noStep(thought),
    onRefused: () => {},
  });
}

async function drawClip({ src, page, box, name }: Clip): Promise<File> {
  const { document, giveBack } = borrowPdf(src);
  try {
    const { signal } = new AbortController();
    const canvas = await drawPage(await document, page, WIDTH, signal, { area: box, intent: 'print' });
    const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.85));
    freeCanvas(canvas);
    return new File([picture ?? refuse('media')], `${name}.jpg`, { type: 'image/jpeg' });
  } finally {
    giveBack();
  }
}
