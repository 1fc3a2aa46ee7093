import { useRef } from 'react';
import { findElement } from '../../model/edit/element-index';
import { type ElementRef, isElementRef } from '../../model/records/element-ref';
import { SourceOrderView } from '../../readers';
import type { BackAction } from '../../ui/overlay/back-action';
import { Sheet } from '../../ui/overlay/sheet';
import { useCloseWhenGone } from '../../ui/overlay/use-close-when-gone';
import type { WorkspacePageProps } from '../page-props';

interface SourcesLayerProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange' | 'onUndo'> {
  /** The topic, event or fact that is shown first. */
  source: ElementRef | null | undefined;
  onClose(): void;
}

/** The sources in a sheet above the page. It closes one entry after the other, then itself. */
export function SourcesLayer({ source, onClose, ...project }: SourcesLayerProps) {
  const backActionRef = useRef<BackAction>(null);
  useCloseWhenGone(isElementRef(source) && !findElement(project.root, source), onClose);
  return (
    <Sheet
      open
      onClose={() => backActionRef.current?.() || onClose()}
      history={false}
      long
      className="kfw-sources"
      title={<span lang="en">Sources</span>}
    >
      <SourceOrderView {...project} initialRef={source} backActionRef={backActionRef} />
    </Sheet>
  );
}
