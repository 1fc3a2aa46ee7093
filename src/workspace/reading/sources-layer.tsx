import { useRef } from 'react';
import type { ElementRef } from '../../model/records/element-ref';
import { SourceOrderView } from '../../readers';
import type { BackAction } from '../../ui/overlay/back-action';
import { Sheet } from '../../ui/overlay/sheet';
import type { WorkspacePageProps } from '../page-props';

interface SourcesLayerProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange' | 'onUndo'> {
  /** The topic, event or fact that is shown first. */
  source: ElementRef | null | undefined;
  onClose(): void;
}

/** The sources in a sheet above the page. It closes one entry after the other, then itself. */
export function SourcesLayer({ source, onClose, ...project }: SourcesLayerProps) {
  const backActionRef = useRef<BackAction>(null);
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
