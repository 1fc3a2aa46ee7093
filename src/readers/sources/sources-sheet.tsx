import { useRef } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { type ElementRef, isElementRef } from '../../model/records/element-ref';
import type { BackAction } from '../../ui/overlay/back-action';
import { Sheet } from '../../ui/overlay/sheet';
import { useCloseWhenGone } from '../../ui/overlay/use-close-when-gone';
import type { ProjectAccess } from '../../ui/project-access';
import { useTellRemoved } from '../../ui/removing/use-tell-removed';
import { SourceOrderView } from './source-order-view';

interface SourcesSheetProps extends ProjectAccess {
  root: BoardDocument;
  /** The topic, event or fact that is shown first. */
  source: ElementRef | null | undefined;
  onClose(): void;
  /** False where the screen keeps the steps of the history itself. */
  history?: false;
}

/** The sources in a sheet above the screen. It closes one entry after the other, then itself. */
export function SourcesSheet({ source, onClose, history, ...project }: SourcesSheetProps) {
  const backActionRef = useRef<BackAction>(null);
  const entry = isElementRef(source) ? findElement(project.root, source) : undefined;
  useTellRemoved(project.root, entry);
  useCloseWhenGone(isElementRef(source) && !entry, onClose);
  return (
    <Sheet
      open
      onClose={() => backActionRef.current?.() || onClose()}
      history={history}
      long
      className="kfw-sources"
      title={<span lang="en">Sources</span>}
    >
      <SourceOrderView {...project} initialRef={source} backActionRef={backActionRef} />
    </Sheet>
  );
}
