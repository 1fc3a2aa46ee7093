import { useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { MY_ELEMENTS_LABEL } from '../../content/texts/shelf-labels';
import { JUVRA_ENTRY_ID } from '../../model/catalogue/juvra';
import { propagateLegalIntakeOrders } from '../../model/catalogue-import/legal-catalogue';
import { expandPacket } from '../../model/catalogue-import/packets';
import { buildCollectionTree, treeItems } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { contentsOf } from '../../model/collection/shelf-rows';
import { listTopLevelElements, moveTopLevelEntry } from '../../model/collection/top-level-elements';
import { pdfPageOf } from '../../model/files/pdf-element';
import type { ElementKey } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { ReferenceLine } from '../../readers';
import { useLocale } from '../../shell/locale';
import { readReferenceIntroState, writeReferenceIntroState } from '../../shell/reference-introduction';
import { writeStoredText } from '../../shell/stored';
import { changeProject } from '../../ui/change-project';
import { InsideOverlay, useOverlay } from '../../ui/overlay/use-overlay';
import { useOverlayStack } from '../../ui/overlay/use-overlay-stack';
import { screenHost } from '../../ui/screen-host';
import { useStableCallbacks } from '../../ui/use-stable-callbacks';
import { readWork } from '../events';
import { PersonalReader } from '../reader/personal-reader';
import type { MyElementsProps } from '../screen-props';
import { ShelfList } from '../shelf/shelf-list';
import '../shelf/shelf.css';
import { WorkPage } from '../shelf/work-page';
import { useUninstallDialog } from '../uninstall/use-uninstall-dialog';
import { isPacket, openingOfItem } from './opening-of-item';

/** One thing that was opened, and those that one can leaf to from there. */
interface ReaderStep {
  key: ElementKey;
  keys: readonly ElementKey[];
  /** Only this group of its materials. */
  groupKey?: string;
}

/** All that the person has collected: in rows, or one work with its material. */
export function MyElements(props: MyElementsProps) {
  const { root, getRoot, onDocumentChange, onUndo, onOpen, preview, collectionView = 'overview' } = props;
  const { locale, p } = useLocale();
  const project = { getRoot, onDocumentChange, onUndo };
  const items = treeItems(buildCollectionTree(root));
  const shelf = listTopLevelElements(root);
  const contents = contentsOf(root);
  const work = shelf.find(({ key }) => key === props.work) ?? shelf[0];
  const trail = useOverlayStack<ReaderStep>(`personal-reader:${root.id}`, !preview);
  const [line, setLine] = useState<{ id: string; target: Element | null }>();
  const isCovered = trail.active !== undefined || line !== undefined;
  const { bindings, overlay } = useUninstallDialog(project, !preview, () => {
    trail.close(true);
    setLine(undefined);
  });

  const workKey = collectionView === 'work' ? work?.key : undefined;
  useEffect(() => {
    if (workKey && !preview) writeStoredText(`korvo:collection-focus:${root.id}`, workKey);
  }, [workKey, preview, root.id]);

  const show = (step: ReaderStep, isPeer = false) => trail.open(step, isPeer);
  const actions = useStableCallbacks({
    open(item: ElementTreeItem, peers: readonly ElementTreeItem[], isPeer = false) {
      if (preview) return;
      if (isPacket(item) && !changeProject(project, (now) => expandPacket(now, item.ref, locale), JOIN)) return;
      if (item.sourceId === JUVRA_ENTRY_ID) {
        const filled = changeProject(project, (now) => propagateLegalIntakeOrders(now, item.ref, locale), JOIN);
        if (!filled) return;
      }
      const opening = openingOfItem(getRoot(), item);
      if (opening.in === 'editor') readWork(item.ref);
      if (opening.in === 'workspace') onOpen(item.ref);
      if (opening.in === 'line') {
        if (opening.line === 'tutorial' && readReferenceIntroState() !== 'complete')
          writeReferenceIntroState('tutorial');
        setLine({ id: opening.line, target: faceOf(opening.line) });
      }
      if (opening.in === 'reader') {
        const keys = peers.some(({ key }) => key === item.key) ? peers.map(({ key }) => key) : [item.key];
        show({ key: item.key, keys }, isPeer);
      }
    },
    openGroup: (groupKey: string) => work && show({ key: work.key, keys: [work.key], groupKey }),
    choose: ({ ref }: ElementTreeItem) => props.onChooseWork?.(ref),
    move(item: ElementTreeItem, offset: 1 | -1): boolean {
      const before = getRoot();
      changeProject(project, (now) => moveTopLevelEntry(now, item.ref, offset));
      return getRoot() !== before;
    },
    step: (axis: 'X' | 'Y', step: 1 | -1) => props.onStep?.(axis, step),
    returnFromJuvra: () => props.onReturnFromJuvra?.(),
  });

  const step = trail.active;
  const shown = step && items.get(step.key);
  const closeLine = () => {
    const state = readReferenceIntroState();
    if (line?.id === 'ruv' && state === 'ruv') writeReferenceIntroState('cue');
    if (line?.id === 'tutorial' && state !== 'ruv') writeReferenceIntroState('complete');
    setLine(undefined);
  };

  return (
    <>
      <div
        className="pes-host"
        data-personal-overview={collectionView === 'overview' || undefined}
        data-layout={collectionView}
      >
        {collectionView === 'work' && work ? (
          <WorkPage
            key={work.key}
            work={work}
            contents={contents(work)}
            bindings={bindings}
            preview={preview}
            isActive={!preview && !isCovered}
            onOpen={actions.open}
            onOpenGroup={(group) => actions.openGroup(group.key)}
            onStep={actions.step}
            onReturnFromJuvra={actions.returnFromJuvra}
          />
        ) : (
          <section aria-label={p(MY_ELEMENTS_LABEL)}>
            <ShelfList
              items={shelf}
              contentsOf={contents}
              bindings={bindings}
              disabled={preview}
              onChoose={actions.choose}
              onOpen={actions.open}
              onMove={actions.move}
            />
          </section>
        )}
      </div>
      {overlay}
      {shown && !preview && (
        <ReaderScreen onClose={trail.close}>
          <PersonalReader
            key={`${shown.key}:${step.groupKey}`}
            item={shown}
            contents={contents(shown)}
            peers={step.keys.flatMap((key) => items.get(key) ?? [])}
            privateOrder
            groupKey={step.groupKey}
            initialPage={pageOf(root, shown)}
            hold={shelf.some(({ key }) => key === shown.key) ? bindings(shown) : undefined}
            onBack={() => void trail.close()}
            onChild={actions.open}
            onPeer={(peer) =>
              actions.open(
                peer,
                step.keys.flatMap((key) => items.get(key) ?? []),
                true,
              )
            }
          />
        </ReaderScreen>
      )}
      {line && !preview && <ReferenceLine id={line.id} target={line.target} onClose={closeLine} />}
    </>
  );
}

/** Nobody asked for it, so it isn't a step of its own to undo. */
const JOIN = { undoKey: 'join' };

/** The picture out of which a line unfolds, if it's the one that was pressed. */
function faceOf(line: string): Element | null {
  const art = document.activeElement?.closest('[data-personal-tile]')?.querySelector<HTMLElement>('.pes-art');
  return art?.dataset.referenceFace === line ? art : null;
}

function pageOf(root: MyElementsProps['root'], { ref }: ElementTreeItem): number | undefined {
  const { element } = functionalRecordOf(root, ref);
  return element && pdfPageOf(element);
}

/** Covers the page. The trail of what was opened lies in the history, so a step back closes one thing. */
function ReaderScreen({ onClose, children }: { onClose(): boolean; children: React.ReactNode }) {
  const surface = useRef<HTMLDivElement>(null);
  const layer = useOverlay({ open: true, onClose: () => onClose(), history: false, surface });
  const host = screenHost();
  return createPortal(
    <div
      ref={surface}
      className="k pes-screen"
      role="dialog"
      aria-modal="true"
      data-plane="elements"
      data-tone={host.getAttribute('data-elements-tone') ?? undefined}
    >
      <InsideOverlay layer={layer}>{children}</InsideOverlay>
    </div>,
    host,
  );
}
