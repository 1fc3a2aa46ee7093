import { setCover } from '../../model/canvas/insert-media';
import { editRoot } from '../../model/edit/edit-root';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import { readFileAsset } from '../../model/files/board-asset';
import type { PageBox } from '../../model/records/desk-state';
import type { ElementRef } from '../../model/records/element-ref';
import { pageFile } from '../../shell/pdf/page-file';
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
export async function keepClip(
  project: ProjectAccess,
  thought: ElementRef,
  { src, page, box, name }: Clip,
): Promise<void> {
  const type = 'image/jpeg';
  const kept = keepRefs(project.getRoot(), thought);
  const file = await pageFile({ src, page, area: box, width: WIDTH, type });
  const picture = await readFileAsset(new File([file], `${name}.jpg`, { type }));
  changeProject(project, (root) => editRoot(root, (draft) => setCover(draft, followRefs(root, kept), picture)), {
    undoKey: noStep(thought),
    onRefused: () => {},
  });
}
