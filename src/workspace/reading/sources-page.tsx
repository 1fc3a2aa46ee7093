import { SourceOrderView } from '../../readers';
import type { WorkspacePageProps } from '../page-props';

/** The sources as a page of the workspace. */
export function SourcesPage({ root, getRoot, onDocumentChange, onUndo, preview, backActionRef }: WorkspacePageProps) {
  return (
    <div className="kfw-list">
      <SourceOrderView {...{ root, getRoot, onDocumentChange, onUndo, preview, backActionRef }} />
    </div>
  );
}
