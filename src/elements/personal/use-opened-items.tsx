import { type ReactNode, useState } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { JUVRA_ENTRY_ID } from '../../model/catalogue/juvra';
import { propagateLegalIntakeOrders } from '../../model/catalogue-import/legal-catalogue';
import { expandPacket } from '../../model/catalogue-import/packets';
import { referenceLineKind } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { listTopLevelElements } from '../../model/collection/top-level-elements';
import { entriesByKey } from '../../model/edit/element-index';
import { contentsOf, openedItem } from '../../model/order-table/folder-contents';
import { openingOf } from '../../model/pages/opening';
import type { ElementKey, ElementRef } from '../../model/records/element-ref';
import { ReferenceLine } from '../../readers';
import { readReferenceIntroState, writeReferenceIntroState } from '../../shell/catalogue/reference-introduction';
import { useLocale } from '../../shell/language/locale';
import { changeProject, noStep } from '../../ui/change-project';
import { useCloseWhenGone } from '../../ui/overlay/use-close-when-gone';
import { useOverlayStack } from '../../ui/overlay/use-overlay-stack';
import { useTellRemoved } from '../../ui/removing/use-tell-removed';
import { useStableCallbacks } from '../../ui/use-stable-callbacks';
import { editWork } from '../events';
import { OpenedScreen } from '../reader/opened-screen';
import type { BindRemoval, MyElementsProps } from '../screen-props';

/** An opened element, and the elements to which its reader can turn. */
interface ReaderStep {
  key: ElementKey;
  keys: readonly ElementKey[];
  /** Only this group of its materials. */
  groupKey?: string;
}

interface OpenedItemsOptions
  extends Pick<
    MyElementsProps,
    'root' | 'getRoot' | 'onDocumentChange' | 'preview' | 'onOpen' | 'onEdit' | 'onOpenMap' | 'onList'
  > {
  /** Collections open as the order that the person has made in them. */
  privateOrder: boolean;
}

/** Shows the contents of elements on this screen, and keeps a stack of them. The workspace opens everything else. */
export function useOpenedItems({ root, preview, privateOrder, ...options }: OpenedItemsOptions) {
  const { getRoot, onDocumentChange, onOpen, onEdit, onOpenMap, onList } = options;
  const project = { getRoot, onDocumentChange };
  const { locale } = useLocale();
  const contents = contentsOf(root);
  const trail = useOverlayStack<ReaderStep>(root, `personal-reader:${root.id}`, !preview);
  const [line, setLine] = useState<{ id: string; target: Element | null }>();

  /** Adds missing parts of an element before it opens. */
  const fill = (ref: ElementRef, operation: (now: BoardDocument) => BoardDocument): boolean =>
    changeProject(project, operation, { undoKey: noStep(ref) }) !== undefined;

  const actions = useStableCallbacks({
    open(item: ElementTreeItem, peers: readonly ElementTreeItem[], isPeer = false): void {
      if (preview) return;
      const { ref, key } = item;
      if (item.sourceId === JUVRA_ENTRY_ID && !fill(ref, (now) => propagateLegalIntakeOrders(now, ref, locale))) return;
      const opening = openingOf(getRoot(), ref);
      if (opening?.in === 'contents') {
        // Turning would end at what opens elsewhere, such as a work or a web site.
        const others = peers.filter((peer) => openingOf(getRoot(), peer.ref)?.in === 'contents');
        const keys = others.some((peer) => peer.key === key) ? others.map((peer) => peer.key) : [key];
        trail.open({ key, keys }, isPeer);
      } else if (opening?.in === 'reference-line') {
        const isTutorial = opening.line === 'tutorial';
        if (!isTutorial && !fill(ref, (now) => expandPacket(now, ref, locale))) return;
        if (isTutorial && readReferenceIntroState() !== 'complete') writeReferenceIntroState('tutorial');
        setLine({ id: opening.line, target: faceOf(opening.line) });
      } else onOpen(ref);
    },
    openGroup: ({ key }: ElementTreeItem, groupKey: string): void => trail.open({ key, keys: [key], groupKey }),
    closeAll(): void {
      trail.close(true);
      setLine(undefined);
    },
    closeLine(): void {
      const state = readReferenceIntroState();
      if (line?.id === 'ruv' && state === 'ruv') writeReferenceIntroState('cue');
      if (line?.id === 'tutorial' && state !== 'ruv') writeReferenceIntroState('complete');
      setLine(undefined);
    },
  });

  const edit = (ref: ElementRef, isWork: boolean) => (isWork ? editWork(ref) : onEdit(ref));

  const step = trail.active;
  const entries = entriesByKey(root);
  const entry = step && entries.get(step.key);
  const shown = entry && openedItem(root, entry);
  const peers = (step?.keys ?? []).flatMap((key) => entries.get(key) ?? []).map((peer) => openedItem(root, peer));
  useTellRemoved(root, entry);
  useCloseWhenGone(step !== undefined && !shown, () => trail.close());
  /** Renders the opened elements above the page. `bindings` let the person remove them. */
  const screens = (bindings?: BindRemoval): ReactNode =>
    !preview && (
      <>
        {shown && entry && (
          <OpenedScreen
            {...{ root, project, entry, peers, privateOrder, onOpen, onOpenMap, onList }}
            item={shown}
            contents={contents(shown)}
            groupKey={step.groupKey}
            hold={bindings?.(shown)}
            onEdit={edit}
            onBack={() => void trail.close()}
            onChild={actions.open}
            onPeer={(peer) => actions.open(peer, peers, true)}
          />
        )}
        {line && (
          <ReferenceLine
            id={line.id}
            target={line.target}
            allowPlaneSwipe={line.id !== 'tutorial'}
            personalHold={(id) =>
              bindings?.(listTopLevelElements(root).find(({ sourceId = '' }) => referenceLineKind(sourceId) === id))
            }
            onClose={actions.closeLine}
          />
        )}
      </>
    );
  return {
    ...actions,
    edit,
    screens,
    isCovered: shown !== undefined || line !== undefined,
    hasLine: line !== undefined,
  };
}

/** The picture of the pressed tile, from which the line unfolds. */
function faceOf(line: string): Element | null {
  const art = document.activeElement?.closest('[data-personal-tile]')?.querySelector<HTMLElement>('.pes-art');
  return art?.dataset.referenceFace === line ? art : null;
}
