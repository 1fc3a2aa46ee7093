import type { Locale } from '../../base/languages';
import type { Plane } from '../../content/vocabulary/planes';
import { readWork } from '../../elements';
import { expandPacket } from '../../model/catalogue-import/packets';
import { openingOf } from '../../model/pages/opening';
import type { ElementRef } from '../../model/records/element-ref';
import { loadableUrl } from '../../shell/files/assets';
import { changeProject, noStep } from '../../ui/change-project';
import { openWebsite } from '../../ui/links/open-website';
import { flushPendingChanges } from '../../ui/pending-changes';
import type { ProjectAccess } from '../../ui/project-access';
import type { WorkspaceActions } from '../page-props';

interface Ways extends ProjectAccess, Pick<WorkspaceActions, 'goToView' | 'openWorkspaceLayer' | 'openEntryGate'> {
  locale: Locale;
  plane: Plane;
}

/** Opens an element above the page in view. A packet has a page of its own. */
export async function openElement(ref: ElementRef, ways: Ways): Promise<void> {
  const { getRoot, locale, openWorkspaceLayer, openEntryGate, goToView } = ways;
  const opening = openingOf(getRoot(), ref);
  switch (opening?.in) {
    case 'editor':
      return readWork(ref);
    case 'reference-line':
      if (opening.line === 'tutorial') return openWorkspaceLayer({ kind: 'tutorial' });
      // It's placed on its table with its contents.
      changeProject(ways, (root) => expandPacket(root, ref, locale), { undoKey: noStep(ref) });
      return goToView('work-table', ref);
    case 'sources':
      return openWorkspaceLayer({ kind: 'tool', name: 'sources', source: ref });
    case 'magazine':
      return openWorkspaceLayer({ kind: 'magazine' });
    case 'desk':
      return openWorkspaceLayer({ kind: 'desk', scope: opening.folder });
    case 'front-page':
      return openEntryGate();
    case 'line':
      return leaveForLine(opening.url, ways);
    case 'browser':
      if (await openWebsite(opening.url, { sourceId: ref.nodeId })) return;
  }
  if (opening) openWorkspaceLayer({ kind: 'element', ref });
}

/** Nothing may be lost with the app. When saving fails it stays, and the studio has said why. */
async function leaveForLine(url: string, { getRoot, onDocumentChange, plane }: Ways): Promise<void> {
  flushPendingChanges();
  const isSaved = await onDocumentChange(getRoot(), 'immediate').then(
    () => true,
    () => false,
  );
  if (!isSaved) return;
  const address = new URL(url);
  if (plane === 'order') address.searchParams.set('from', 'order');
  location.assign(loadableUrl(address.href));
}
