import { useLayoutEffect, useRef, useState } from 'react';
import { SourceOrderView } from '../../readers';
import type { WorkspacePageProps } from '../page-props';

/** The sources as a page of the workspace. */
export function SourcesPage({ root, getRoot, onDocumentChange, preview, backActionRef }: WorkspacePageProps) {
  const page = useRef<HTMLDivElement>(null);
  const [actionPlace, setActionPlace] = useState<Element | null>(null);
  // Only the page in view has an action.
  useLayoutEffect(() => {
    const workspace = page.current!.closest('.korvo-functional');
    setActionPlace(preview ? null : workspace!.querySelector('.k-bars > .k-do'));
  }, [preview]);
  return (
    <div ref={page} className="kfw-list">
      <SourceOrderView {...{ root, getRoot, onDocumentChange, preview, backActionRef, actionPlace }} />
    </div>
  );
}
