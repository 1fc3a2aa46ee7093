import { type SyntheticEvent, useEffect, useLayoutEffect, useMemo, useReducer, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import type { LocalizedText } from '../../base/languages';
import { errorCode } from '../../base/refuse';
import { isolated } from '../../base/text';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { TAKEN_LABEL } from '../../content/texts/take-labels';
import { isIntakeOrder } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../../model/board/types';
import { buildFullElementTree, treeItems } from '../../model/collection/element-tree';
import { editRoot } from '../../model/edit/edit-root';
import { findElement } from '../../model/edit/element-index';
import { isEditorElement, isEditorMade } from '../../model/editor/editor-element';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import { assetUrl } from '../../model/files/board-asset';
import { type ElementRef, isElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { usePinch } from '../../ui/gestures/pinch';
import { notices, showNotice } from '../../ui/notices/notices';
import { closeTopmost, topmostDialog } from '../../ui/overlay/layers';
import { InsideOverlay, useOverlay } from '../../ui/overlay/use-overlay';
import { screenHost } from '../../ui/screen-host';
import { useStableCallbacks } from '../../ui/use-stable-callbacks';
import type { EditorRequest } from '../events';
import type { ElementEditorProps } from '../screen-props';
import './editor.css';
import { type Editor, EditorContext, type OpenWork } from './editor-context';
import { EditorPages } from './editor-pages';
import { CLOSED, type EditorEvent, editorReducer, stepBack } from './editor-state';
import { foldIntoTile, tileOf } from './fold-into-tile';
import { newWork } from './new-work';
import { nextFrame } from './next-frame';
import { useEditorFocus } from './use-editor-focus';
import { useFileActions } from './use-file-actions';
import { itemAt } from './work/blocks-of-work';

interface EditorScreenProps extends ElementEditorProps {
  /** The last one. */
  request: EditorRequest;
}

/** The editor, in which works are written and read. It covers the whole screen except the clock. */
export function EditorScreen({ request, rootBoard, ...props }: EditorScreenProps) {
  const { onUndo, onRedo, canUndo, canRedo, onCover } = props;
  const { p } = useLocale();
  const surface = useRef<HTMLDivElement>(null);
  const [kept, dispatch] = useReducer(editorReducer, CLOSED);
  const newest = useRef(kept);
  /** The work that was created last, until it is shown elsewhere. */
  const created = useRef<ElementRef>(undefined);
  const [host, setHost] = useState<Element>();
  /** Nothing behind a dialog can be used, so the editor above one is a dialog, too. */
  const [isDialog, setIsDialog] = useState(false);

  const send = (sent: EditorEvent) => {
    const event = keepRefs(getRoot(), sent);
    // Updated at once, since React renders the new state later, and callbacks need the newest one.
    newest.current = editorReducer(newest.current, event);
    if (event.type === 'close') created.current = undefined;
    dispatch(event);
  };
  /** The project as the editor shows it: with a new work that isn't stored yet. */
  const getRoot = () => newest.current.newWork?.addTo(props.getRoot()) ?? props.getRoot();
  const project = useStableCallbacks({
    getRoot,
    onDocumentChange: ((next: BoardDocument, ...how: []) =>
      // Without a change, the new work isn't stored either.
      props.onDocumentChange(next === getRoot() ? props.getRoot() : next, ...how)) as typeof props.onDocumentChange,
  });
  const change: Editor['change'] = (operation, undoKey) => {
    const changed = changeProject(
      project,
      (before) => {
        const { root: after, value } = editRoot(before, operation);
        return { root: after, value };
      },
      { undoKey, onRefused: (code) => send({ type: 'failed', code }) },
    );
    if (changed) send({ type: 'changed' });
    return changed;
  };
  const open = (work: ElementRef, wantsEdit: boolean) => {
    if (!isEditorElement(getRoot(), work)) return;
    send({ type: 'open', work, mode: wantsEdit && isEditorMade(getRoot(), work) ? 'edit' : 'read' });
  };
  const create = () => {
    try {
      const work = newWork(props.getRoot(), p(EDITOR_LABELS.element), newest.current.creationParent);
      created.current = work.ref;
      send({ type: 'create', work });
    } catch (refusal) {
      send({ type: 'failed', code: errorCode(refusal) });
    }
  };
  const back = () => {
    const next = stepBack(newest.current);
    const { mode, work } = followRefs(getRoot(), newest.current);
    const leave = () => send({ type: 'back' });
    if (next.mode === 'closed' && mode === 'read' && work) foldIntoTile(surface.current, work, leave);
    else leave();
  };
  const actions = useStableCallbacks({
    send,
    change,
    create,
    back,
    pick: useFileActions({
      ...{ getRoot: props.getRoot, onDocumentChange: props.onDocumentChange, send },
      getState: () => newest.current,
    }),
    answer({ name, detail }: EditorRequest) {
      // The current workspace page, whose colours the editor uses. It changes when another project is opened.
      setHost(screenHost());
      if (newest.current.mode === 'closed') setIsDialog(topmostDialog() !== null);
      if (name === 'korvo:edit-element' || name === 'korvo:read-editor-element') {
        if (isElementRef(detail)) open(detail, name === 'korvo:edit-element');
        return;
      }
      const { parent } = detail;
      send({ type: 'menu', parent: isElementRef(parent) || isIntakeOrder(parent) ? parent : null });
      if (name === 'korvo:create-element') create();
    },
  });

  const answered = useRef<EditorRequest>(undefined);
  useEffect(() => {
    if (answered.current === request) return;
    answered.current = request;
    actions.answer(request);
  }, [request, actions]);

  const isOpen = kept.mode !== 'closed';
  // A layout effect, so that the page below is up to date in the frame in which one sees it again.
  useLayoutEffect(() => {
    if (!isOpen) return;
    onCover?.(true);
    // Also when the editor goes away because another project opens.
    return () => onCover?.(false);
  }, [isOpen, onCover]);
  useEffect(() => {
    const work = created.current;
    if (isOpen || newest.current.mode !== 'closed' || !work) return;
    created.current = undefined;
    // Fields have reported their text by now, and then the page below shows it.
    void nextFrame().then(() => tellPlace(props.getRoot(), followRefs(props.getRoot(), work), p));
  }, [isOpen, props.getRoot, p]);
  const layer = useOverlay({
    open: isOpen,
    onClose: actions.back,
    history: 'korvoElementEditor',
    surface,
    onOpened: () => surface.current instanceof HTMLDialogElement && surface.current.showModal(),
  });
  const root = (isOpen && kept.newWork?.addTo(rootBoard)) || rootBoard;
  const state = followRefs(root, kept);
  useEditorFocus(surface, state);
  usePinchToClose(surface, actions.back, state.mode !== 'read' || !!state.panels.reading);

  const editor = useMemo<Editor>(() => {
    const items = treeItems(buildFullElementTree(root));
    const work = state.work && openWork(root, state.work, items);
    // Before the new work is stored, the last step would be one that the person doesn't see here.
    const showsStep = canUndo && root === rootBoard;
    return { state, root, items, work, ...actions, project, onUndo, onRedo, canUndo: showsStep, canRedo };
  }, [state, root, rootBoard, actions, project, onUndo, onRedo, canUndo, canRedo]);

  if (!isOpen || !host) return null;
  const { work } = editor;
  const plane = state.mode === 'edit' ? state.plane : 'elements';
  const tone = toneOf(host, plane);
  const Surface = (isDialog ? 'dialog' : 'div') as 'div';
  const name = { menu: 'Plexa', tabs: 'Tabs' }[state.mode as string] ?? work?.item.title ?? p(EDITOR_LABELS.create);
  return createPortal(
    <Surface
      ref={surface}
      className={isDialog ? 'k ked k-screen' : 'k ked'}
      {...(isDialog && closedByBrowser(actions.back))}
      role="dialog"
      aria-modal="true"
      aria-label={name}
      aria-busy={state.busy}
      data-korvo-editor={state.mode}
      data-plane={plane}
      data-tone={tone}
      data-turned={tone !== toneOf(host, host.getAttribute('data-workspace-level'))}
      data-kfw-no-gesture
      data-vx-control
    >
      <InsideOverlay layer={layer}>
        <EditorContext value={editor}>
          <EditorPages onCreate={actions.create} onBack={actions.back} />
        </EditorContext>
      </InsideOverlay>
    </Surface>,
    host,
  );
}

/** The browser's own ways of closing a dialog only ask the editor to go back. */
const closedByBrowser = (back: () => void) => ({
  onCancel(event: SyntheticEvent) {
    if (event.target !== event.currentTarget) return;
    event.preventDefault();
    closeTopmost();
  },
  onClose({ target, currentTarget }: SyntheticEvent) {
    if (target !== currentTarget) return;
    back();
    // The step may have led to another page of the editor.
    setTimeout(() => currentTarget.isConnected && (currentTarget as HTMLDialogElement).showModal());
  },
});

/**
 * The page from which a work was created may not list works, or its filter may hide them. Whatever else was just said, such
 * as which files were refused, is said only once and matters more.
 */
function tellPlace(root: BoardDocument, ref: ElementRef, p: (text: LocalizedText) => string): void {
  const title = findElement(root, ref)?.node.text;
  const isListed = tileOf(ref) !== undefined;
  if (title && !isListed && !notices.getState().passing) showNotice({ text: `${isolated(title)} · ${p(TAKEN_LABEL)}` });
}

const toneOf = (host: Element, plane: string | null) => host.getAttribute(`data-${plane}-tone`) ?? undefined;

function openWork(root: BoardDocument, ref: ElementRef, items: Editor['items']): OpenWork | undefined {
  const item = itemAt(root, items, ref);
  const entry = findElement(root, ref);
  if (!item || !entry) return undefined;
  const { node, board } = entry;
  const wallpaper = assetUrl(node.elementPresentation?.wallpaperAssetId ?? '', board);
  return { ref, item, node, ...(wallpaper && { wallpaper }), isOwn: isEditorMade(root, ref) };
}

/** Closes the work when two fingers are pinched together. */
function usePinchToClose(surface: React.RefObject<HTMLElement | null>, back: () => void, disabled: boolean): void {
  const isDone = useRef(false);
  const handlers = {
    start: () => {
      isDone.current = false;
      return true;
    },
    move: (_: unknown, __: unknown, ratio: number) => {
      if (ratio >= CLOSING_RATIO || isDone.current) return;
      isDone.current = true;
      back();
    },
    end: () => {},
  };
  usePinch(surface, handlers, { disabled });
}

const CLOSING_RATIO = 0.76;
