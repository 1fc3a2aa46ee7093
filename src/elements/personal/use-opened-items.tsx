import { type ReactNode, useState } from 'react';
import { momentOrStart } from '../../base/dates';
import type { BoardDocument } from '../../model/board/types';
import { JUVRA_ENTRY_ID } from '../../model/catalogue/juvra';
import { propagateLegalIntakeOrders } from '../../model/catalogue-import/legal-catalogue';
import { expandPacket } from '../../model/catalogue-import/packets';
import { referenceLineKind } from '../../model/collection/element-art';
import { buildCollectionTree, treeItems } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { contentsOf } from '../../model/collection/shelf-rows';
import { listTopLevelElements } from '../../model/collection/top-level-elements';
import { findElement } from '../../model/edit/element-index';
import type { ElementKey, ElementRef } from '../../model/records/element-ref';
import { ReferenceLine } from '../../readers';
import { readReferenceIntroState, writeReferenceIntroState } from '../../shell/catalogue/reference-introduction';
import { useLocale } from '../../shell/language/locale';
import { changeProject, noStep } from '../../ui/change-project';
import { FunctionControls } from '../../ui/functions/function-controls';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { CoveringScreen } from '../../ui/overlay/covering-screen';
import { pageHistory } from '../../ui/overlay/history';
import { useOverlayStack } from '../../ui/overlay/use-overlay-stack';
import type { ProjectAccess, ProjectAccessWithUndo } from '../../ui/project-access';
import { ElementDate } from '../../ui/records/element-date';
import { KnownFacts } from '../../ui/records/known-facts';
import { isChangeable, OwnActions } from '../../ui/records/own-actions';
import { useStableCallbacks } from '../../ui/use-stable-callbacks';
import { editWork, readWork } from '../events';
import { PersonalReader } from '../reader/personal-reader';
import type { BindRemoval } from '../screen-props';
import { isPacket, openingOfItem } from './opening-of-item';

/** An opened element, and the elements to which its reader can turn. */
interface ReaderStep {
  key: ElementKey;
  keys: readonly ElementKey[];
  /** Only this group of its materials. */
  groupKey?: string;
}

interface OpenedItemsOptions extends ProjectAccessWithUndo {
  root: BoardDocument;
  preview: boolean;
  /** Shows an element as the workspace does. */
  onOpen(ref: ElementRef): void;
  /** Opens the form for an element. */
  onEdit(ref: ElementRef): void;
  /** Collections open as the order that the person has made in them. */
  privateOrder: boolean;
}

/** Opens elements in the place that fits them, and keeps a stack of those that open in the reader of this screen. */
export function useOpenedItems({ root, preview, onOpen, onEdit, privateOrder, ...project }: OpenedItemsOptions) {
  const { locale } = useLocale();
  const items = treeItems(buildCollectionTree(root));
  const contents = contentsOf(root);
  const trail = useOverlayStack<ReaderStep>(`personal-reader:${root.id}`, !preview);
  const [line, setLine] = useState<{ id: string; target: Element | null }>();

  /** Adds missing parts of an element before it opens. */
  const fill = (ref: ElementRef, operation: (now: BoardDocument) => BoardDocument): boolean =>
    changeProject(project, operation, { undoKey: noStep(ref) }) !== undefined;

  const actions = useStableCallbacks({
    open(item: ElementTreeItem, peers: readonly ElementTreeItem[], isPeer = false): void {
      if (preview) return;
      if (isPacket(item) && !fill(item.ref, (now) => expandPacket(now, item.ref, locale))) return;
      if (
        item.sourceId === JUVRA_ENTRY_ID &&
        !fill(item.ref, (now) => propagateLegalIntakeOrders(now, item.ref, locale))
      )
        return;
      const opening = openingOfItem(project.getRoot(), item);
      if (opening.in === 'editor') readWork(item.ref);
      if (opening.in === 'workspace') onOpen(item.ref);
      if (opening.in === 'line') {
        const isTutorial = opening.line === 'tutorial' && readReferenceIntroState() !== 'complete';
        if (isTutorial) writeReferenceIntroState('tutorial');
        setLine({ id: opening.line, target: faceOf(opening.line) });
      }
      if (opening.in === 'reader') {
        // Turning would end at what opens elsewhere, such as a folder or a web site.
        const others = peers.filter((peer) => openingOfItem(project.getRoot(), peer).in === 'reader');
        const keys = others.some(({ key }) => key === item.key) ? others.map(({ key }) => key) : [item.key];
        trail.open({ key: item.key, keys }, isPeer);
      }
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

  const edit = (ref: ElementRef, isWork: boolean) => {
    if (!isWork) return onEdit(ref);
    // The editor is part of the page below the reader.
    trail.close(true);
    pageHistory.afterStep(() => editWork(ref));
  };

  const step = trail.active;
  const shown = step && items.get(step.key);
  const peers = (step?.keys ?? []).flatMap((key) => items.get(key) ?? []);
  /** Renders the opened elements above the page. `bindings` let the person remove them. */
  const screens = (bindings?: BindRemoval): ReactNode =>
    !preview && (
      <>
        {shown && (
          <CoveringScreen plane="elements" className="pes-screen" onClose={trail.close}>
            <PersonalReader
              item={shown}
              contents={contents(shown)}
              peers={peers}
              privateOrder={privateOrder}
              groupKey={step.groupKey}
              facts={<ItemFacts {...{ root, project }} element={shown.ref} />}
              hasDate={hasDate(root, shown.ref)}
              hold={bindings?.(shown)}
              onBack={() => void trail.close()}
              onChild={actions.open}
              onPeer={(peer) => actions.open(peer, peers, true)}
            />
            {step.groupKey === undefined && isChangeable(root, shown.ref) && (
              <footer ref={keepClearOfNotices}>
                <OwnActions element={shown.ref} {...{ root, project }} onEdit={edit} onRemoved={trail.close} />
              </footer>
            )}
          </CoveringScreen>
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

function ItemFacts({ root, project, element }: { root: BoardDocument; project: ProjectAccess; element: ElementRef }) {
  const item = findElement(root, element);
  return (
    item && (
      <>
        <KnownFacts {...{ root, item, project }}>
          <ElementDate {...{ root, item }} />
        </KnownFacts>
        <FunctionControls node={item.node} board={item.board} />
      </>
    )
  );
}

/** Whether the element itself has a date, and not only a fact about it. */
function hasDate(root: BoardDocument, ref: ElementRef): boolean {
  const { node } = findElement(root, ref) ?? {};
  return node !== undefined && momentOrStart(node) !== '';
}

/** The picture of the pressed tile, from which the line unfolds. */
function faceOf(line: string): Element | null {
  const art = document.activeElement?.closest('[data-personal-tile]')?.querySelector<HTMLElement>('.pes-art');
  return art?.dataset.referenceFace === line ? art : null;
}
