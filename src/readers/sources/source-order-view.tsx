/*
 * Shows one list, entry, editor or original at a time, chosen from a stack of levels that lies
 * above a starting entry. The last source level gives the current entry, and the top level decides
 * whether the editor or the reader covers it. Buttons push levels, and going back closes the top
 * one unless the editor is saving. Entries are looked up in the root on each render, so a level
 * holds only a ref and shows what the board has now.
 */
import { type ReactNode, useId, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import type { Locale } from '../../base/languages';
import { WORDS } from '../../content/texts/words';
import type { BoardDocument } from '../../model/board/types';
import { lastingKey } from '../../model/element/kept-refs';
import { type ElementRef, elementKey, isElementRef, sameElementRef } from '../../model/records/element-ref';
import type { SourceMedium, SourceOrder } from '../../model/records/source-order';
import { openSourceOriginal } from '../../model/sources/open-source-original';
import {
  listSourceOrders,
  type SourceOrderEntry,
  sourceEventsOf,
  sourceFactsOf,
  uppermostSources,
} from '../../model/sources/source-orders';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { type BackActionSlot, useBackAction } from '../../ui/overlay/back-action';
import { useOpenerFocus } from '../../ui/overlay/use-opener-focus';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { useValidStack } from '../../ui/overlay/use-valid-stack';
import { Empty } from '../../ui/pieces/empty';
import { Row } from '../../ui/pieces/row';
import type { ProjectAccess } from '../../ui/project-access';
import { removeElement } from '../../ui/removing/remove-element';
import { TileArt } from '../../ui/tiles/tile-art';
import { useKeptFocus } from '../../ui/use-kept-focus';
import { EventTime } from './event-time';
import { OriginalReader } from './original-reader';
import { EventDetails, FactDetails } from './source-details';
import { SourceOrderEditor } from './source-order-editor';
import { SOURCE_ORDER_LABELS as LABELS, SOURCE_ORDER_NEW_LABELS } from './source-order-labels';
import './sources.css';

interface SourceOrderViewProps extends ProjectAccess {
  root: BoardDocument;
  /** The entry that is shown first; without one, the list of topics. It may come from an old history entry. */
  initialRef?: ElementRef | null;
  preview?: boolean;
  backActionRef?: BackActionSlot;
  /** Where the page has its main action. Elsewhere the button for a new topic stands above the list. */
  actionPlace?: Element | null;
}

/**
 * One step above the starting entry. An editor level without `edit` makes a new entry of its kind;
 * a reader level names no entry, because it shows the original of the current one.
 */
type SourceLevel =
  | { type: 'source'; ref: ElementRef }
  | { type: 'editor'; kind: SourceOrder['kind']; edit?: ElementRef }
  | { type: 'reader' };

/** The kind of entries that lie in another one; topics lie in the list. */
const NEXT_KIND = { topics: 'topic', topic: 'event', event: 'fact' } as const;

/** What a person knows about a matter: topics, their events, and the facts that prove an event. */
export function SourceOrderView({
  root,
  initialRef,
  preview = false,
  backActionRef,
  actionPlace,
  ...project
}: SourceOrderViewProps) {
  const { locale, p } = useLocale();
  const entries = listSourceOrders(root);
  /** The entry in the editor stays known when another window deletes it, so that the typed text isn't lost with it. */
  const [edited, setEdited] = useState<SourceOrderEntry>();
  // The board's entries come first, so the kept copy is found only once the board no longer has
  // that ref.
  const entryAt = (ref: ElementRef | null | undefined) =>
    [...entries, ...(edited ? [edited] : [])].find((entry) => sameElementRef(entry.ref, ref));
  // Decides whether a level can still be shown. A source level needs its entry, an editor level
  // needs the entry it edits, and an editor for a new entry or a reader needs nothing. Because
  // entryAt also knows the kept copy, an open editor outlives the deletion of its entry.
  const isShown = (level: SourceLevel) => {
    // The ref is checked in spite of its type, since the stack hands over unchecked values that
    // are merely cast.
    if (level.type === 'source') return isElementRef(level.ref) && entryAt(level.ref) !== undefined;
    return level.type === 'reader' || !level.edit || entryAt(level.edit) !== undefined;
  };
  // The starting entry is part of the stack's key, so views that start at different entries of one
  // project don't share a key.
  const initialKey = isElementRef(initialRef) ? lastingKey(root, initialRef) : '';
  const { levels, open, close } = useValidStack<SourceLevel>(
    root,
    `sources:${root.id}:${initialKey}`,
    !preview,
    (value) => (isShown(value as SourceLevel) ? (value as SourceLevel) : undefined),
  );
  // The editor sets this through onBusy. While it is true, goBack returns true without calling
  // close, and the return button is disabled.
  const [isBusy, setBusy] = useState(false);
  // While a source is being saved, nothing closes.
  const goBack = () => isBusy || close();
  // False at the starting entry or list: there the view has nothing of its own to close, and
  // closing is up to whatever surrounds it.
  const isNested = levels.length > 0;
  useBackAction(backActionRef, isNested, goBack);
  useOverlay({
    open: !preview && isNested,
    onClose: goBack,
    source: `source-order:${useId()}`,
    history: false,
  });

  // Editor and reader levels are skipped, so the entry beneath them stays current. With the levels
  // topic, event, editor, the event is current and becomes the parent of the new fact. Without a
  // source level the starting entry counts, and if that isn't found either, the list of topics is
  // shown.
  const opened = levels.findLast((level) => level.type === 'source');
  const current = opened ? entryAt(opened.ref) : entryAt(initialRef);
  const top = levels.at(-1);
  const original = useMemo(() => current && openSourceOriginal(root, current), [root, current]);
  const editor = top?.type === 'editor' ? top : undefined;
  const editedNow = editor && entryAt(editor.edit);
  // Setting state while rendering makes React render again at once, before the children. The
  // comparison ends this: after a deletion entryAt returns the kept copy itself, and without an
  // editor both sides become undefined. It relies on listSourceOrders returning the same entry
  // objects for an unchanged root; new objects on each call would never let it settle.
  if (editedNow !== edited) setEdited(editedNow);
  // A reader level can outlast its original, as isShown doesn't check for one. Then the entry
  // itself is shown.
  const isReading = top?.type === 'reader' && original !== undefined;
  const view = editor ? 'editor' : isReading ? 'original' : (current?.data.kind ?? 'topics');

  const section = useRef<HTMLElement>(null);
  const heading = useId();
  useKeptFocus(section);
  const rememberOpener = useOpenerFocus(levels.length, () => [actionPlace, section.current]);
  // The list, edit and read buttons come through here, so that their opener is remembered before
  // the level changes. Saving and reopening the editor call open directly.
  const openAbove = (level: SourceLevel) => {
    rememberOpener();
    open(level);
  };
  // Starts with the level of the first render, so merely showing the view doesn't scroll the page;
  // only a later change of level does.
  const wasShown = useRef(top);
  useLayoutEffect(() => {
    // Each entry begins at its top.
    if (wasShown.current !== top) section.current?.scrollIntoView();
    wasShown.current = top;
  }, [top]);

  // An open editor is headed by its task and not by the entry, whose title may be changing in the
  // form.
  const title = (): ReactNode => {
    if (editor) return p(editor.edit ? LABELS.edit : SOURCE_ORDER_NEW_LABELS[editor.kind]);
    return (isReading ? original?.title : current?.node.text) ?? p(LABELS.topics);
  };
  // The tabIndex of -1 lets code focus the section, which is one of the places given to
  // useOpenerFocus, without adding a stop for the Tab key.
  return (
    <section ref={section} className="source-order" data-source-view={view} tabIndex={-1} aria-labelledby={heading}>
      <header>
        {isNested && !editor && (
          <IconButton name="return" label={p(LABELS.back)} disabled={isBusy} onClick={() => void goBack()} />
        )}
        <h3 id={heading} className="k-h" dir="auto">
          {title()}
        </h3>
        {current && !editor && !isReading && (
          <>
            <IconButton
              name="design"
              label={p(LABELS.edit)}
              onClick={() => openAbove({ type: 'editor', kind: current.data.kind, edit: current.ref })}
            />
            <IconButton name="remove" label={p(WORDS.remove)} onClick={() => removeElement(project, current.ref)} />
          </>
        )}
      </header>
      {editor && (
        <SourceOrderEditor
          {...{ root, project, isBusy }}
          kind={editor.kind}
          edited={editedNow}
          parent={current?.ref}
          onBusy={setBusy}
          onCancel={() => void close()}
          onReopen={() => open(editor)}
          onSaved={(ref) => {
            // An edited entry is already the current one beneath the editor, so closing uncovers
            // it. A new entry has no level yet and is opened by the ref it got when saved.
            if (editor.edit) close();
            else open({ type: 'source', ref }, true);
          }}
        />
      )}
      {isReading && <OriginalReader original={original} locator={locatorOf(current)} />}
      {!editor && !isReading && (
        <>
          {current?.data.kind === 'event' && <EventDetails entry={current} data={current.data} />}
          {current?.data.kind === 'fact' && (
            <FactDetails data={current.data} original={original} onRead={() => openAbove({ type: 'reader' })} />
          )}
          {view !== 'fact' && view !== 'editor' && view !== 'original' && (
            <EntryList
              view={view}
              entries={entriesIn(root, current, locale)}
              actionPlace={view === 'topics' ? actionPlace : null}
              onAdd={(kind) => openAbove({ type: 'editor', kind })}
              onOpen={(ref) => openAbove({ type: 'source', ref })}
            />
          )}
        </>
      )}
    </section>
  );
}

/**
 * Only facts have a locator, so the kind is checked before it is read.
 */
const locatorOf = (entry: SourceOrderEntry | undefined): string =>
  entry?.data.kind === 'fact' ? entry.data.locator : '';

/**
 * Picks what the list below the current entry holds: events for a topic, facts for an event, and
 * the uppermost sources without an entry. Facts hold no entries, and the view doesn't render the
 * list for them.
 */
function entriesIn(
  root: BoardDocument,
  current: SourceOrderEntry | undefined,
  locale: Locale,
): readonly SourceOrderEntry[] {
  if (current?.data.kind === 'topic') return sourceEventsOf(listSourceOrders(root), current.ref);
  if (current) return sourceFactsOf(listSourceOrders(root), current.ref);
  // These aren't only topics: an event whose topic was removed stands here too. toSorted returns a
  // new array and leaves the model's list in its order. The locale matters for the comparison: in
  // German "Äpfel" comes before "Zoll", though its first letter has the higher character code.
  return uppermostSources(root).toSorted((one, other) => one.node.text.localeCompare(other.node.text, locale));
}

interface EntryListProps {
  view: keyof typeof NEXT_KIND;
  entries: readonly SourceOrderEntry[];
  actionPlace: SourceOrderViewProps['actionPlace'];
  onAdd(kind: SourceOrder['kind']): void;
  onOpen(ref: ElementRef): void;
}

/**
 * These tables have the same three keys as NEXT_KIND, so one view picks its heading, empty text
 * and motif. The topics need no heading here, because the view's own title already names them.
 */
const HEADINGS = { topics: undefined, topic: LABELS.timeline, event: LABELS.facts };
const EMPTY_TEXTS = { topics: LABELS.noTopics, topic: LABELS.noEvents, event: LABELS.noFacts };
const EMPTY_MOTIFS = { topics: 'source', topic: 'appointment', event: 'document' };

/**
 * Lists what lies in the shown entry and offers to add to it. With an action place the add button
 * is rendered there through a portal, yet its clicks still reach onAdd. The parent passes that
 * place for topics only, so events and facts are added right above their list. Events form an
 * ordered timeline, all others plain rows.
 */
function EntryList({ view, entries, actionPlace, onAdd, onOpen }: EntryListProps) {
  const { p } = useLocale();
  // The view names the container, the kind what goes into it: in the view 'topic' the button adds
  // an 'event', and in 'event' a 'fact'.
  const kind = NEXT_KIND[view];
  const heading = HEADINGS[view];
  const add = p(SOURCE_ORDER_NEW_LABELS[kind]);
  return (
    <section>
      {actionPlace ? (
        createPortal(
          <button type="button" className="k-button main" onClick={() => onAdd(kind)}>
            <Icon name="plus" />
            {add}
          </button>,
          actionPlace,
        )
      ) : (
        <div className="k-group">
          {heading && <h4>{p(heading)}</h4>}
          <IconButton name="plus" label={add} onClick={() => onAdd(kind)} />
        </div>
      )}
      {entries.length === 0 && <Empty motif={EMPTY_MOTIFS[view]}>{p(EMPTY_TEXTS[view])}</Empty>}
      {entries.length > 0 && view === 'topic' && (
        <ol data-timeline>
          {entries.map((entry) => (
            <li key={elementKey(entry.ref)}>
              <button type="button" onClick={() => onOpen(entry.ref)}>
                <EventTime entry={entry} />
                <b dir="auto">{entry.node.text}</b>
              </button>
            </li>
          ))}
        </ol>
      )}
      {entries.length > 0 && view !== 'topic' && (
        <ul className="k-list full">
          {entries.map(({ ref, node, data }) => (
            <Row
              key={elementKey(ref)}
              title={node.text}
              start={<TileArt plane="order" name={iconOf(data)} />}
              onClick={() => onOpen(ref)}
            />
          ))}
        </ul>
      )}
    </section>
  );
}

/** Other media have an icon of their name. */
const MEDIUM_ICONS: Partial<Record<SourceMedium, string>> = { website: 'link', statistic: 'data' };

/**
 * A fact of the medium 'website' gets 'link', while 'video' isn't in the table and keeps its own
 * name. Topics and events share 'source'.
 */
const iconOf = (data: SourceOrder): string =>
  data.kind === 'fact' ? (MEDIUM_ICONS[data.medium] ?? data.medium) : 'source';
