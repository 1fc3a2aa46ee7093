import { studioLabel } from '../../../content/texts/studio-labels';
import type { BoardDocument } from '../../../model/board/types';
import { functionalWorkspaceOf } from '../../../model/records/functional-workspace';
import { pageLocale } from '../../../shell/language/page-locale';
import { showNotice } from '../../../ui/notices/notices';

/** Adds new outputs of the maker's tools to a project. Few projects have any, so the catalogue is loaded on demand. */
export async function addToolOutputs(project: BoardDocument): Promise<BoardDocument> {
  const records = Object.values(functionalWorkspaceOf(project).records);
  if (!records.some(({ productLine }) => productLine?.items.length)) return project;
  const { applyProductLines } = await import('../../../model/catalogue-import/apply-product-lines');
  const { root, failed } = applyProductLines(project);
  if (failed.length > 0) {
    const name = failed.map(({ node }) => node.text).join(', ');
    showNotice({ text: studioLabel('outputsMissing', pageLocale(), { name }) });
  }
  return root;
}
