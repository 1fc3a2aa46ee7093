import { cleanLabel } from '../../model/edit/naming';
import { editStandardElement } from '../../model/element/edit-element';
import { sectionsNamedLikePhotos } from '../../model/lines/line-in-order';
import { lineReference } from '../../model/lines/line-reference';
import { changeProject, noStep } from '../../ui/change-project';
import type { ProjectAccess } from '../../ui/project-access';
import { loadLine } from './line-order';

/** Gives sections of other people's lines their present names, where they are called like the author's photos. */
export async function nameTakenSections(project: ProjectAccess): Promise<void> {
  for (const { ref, part } of sectionsNamedLikePhotos(project.getRoot())) {
    const line = await loadLine(part).catch(() => undefined);
    const text = line && cleanLabel(lineReference(line, part.blockId).title);
    const isStillSo = sectionsNamedLikePhotos(project.getRoot()).some((one) => one.ref.nodeId === ref.nodeId);
    if (!text || !isStillSo) continue;
    changeProject(project, (root) => editStandardElement(root, ref, { text }), { undoKey: noStep(), onRefused() {} });
  }
}
