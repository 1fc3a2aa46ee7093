import { type KeyboardEvent, useDeferredValue, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { localDateOf } from '../../base/dates';
import { directionOf, type LocalizedText } from '../../base/languages';
import { sameJson } from '../../base/reuse-if-equal';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import type { BoardDocument } from '../../model/board/types';
import { findMagazineElement } from '../../model/collection/magazine-element';
import { elementEntry, entryRef } from '../../model/edit/element-index';
import { isOverdue } from '../../model/element/archived-orders';
import { awaitsTick, comingDay, type DatedEntry, entryToday } from '../../model/element/due';
import { followRefs, keepRefs, lastingKey } from '../../model/element/kept-refs';
import { isPutAway } from '../../model/element/marks';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import type { StandardListSort } from '../../model/standard-orders/list-standard-order';
import { useLocale } from '../../shell/language/locale';
import type { FormValues } from '../../ui/fields/use-kept-form';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Chip } from '../../ui/pieces/chip';
import { Empty } from '../../ui/pieces/empty';
import type { ProjectAccess } from '../../ui/project-access';
import { CaptureForm, EditForm } from '../../ui/records/entry-forms';
import { recurrenceIn } from '../../ui/records/record-fields';
import { useChosenDay, useMinute } from '../../ui/use-minute';
import { usePrinted } from '../../ui/use-printed';
import { useStableCallbacks } from '../../ui/use-stable-callbacks';
import { type CalendarView, firstInView, isInView, lastInView } from './calendar-cells';
import { EntryCard, isProject } from './entry-card';
import { FinanceTotals } from './finance-totals-list';
import { ListChoices, VIEW_LABELS } from './list-choices';
import {
  comingFirst,
  emptyTextOf,
  firstFilter,
  type GlobalView,
  type ListFilter,
  listEntries,
  withOwnFilter,
} from './list-filters';
import { type ListPlace, useListPlace } from './list-place';
import { MagazineOffer } from './magazine-offer';
import type { OrderActions } from './order-actions';
import { OrderTools } from './order-tools';
import { StandardCalendar } from './standard-calendar';
import './standard-order.css';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import { useProjectChanges } from '../../ui/records/use-project-changes';
import { useOrderSwipe } from './use-order-swipe';
import { useFormFocus, useRowFocus } from './use-row-focus';
import { useStillRows } from './use-still-rows';

interface StandardOrderScreenProps extends OrderActions {
  root: BoardDocument;
  /** Where changes go. */
  project: ProjectAccess;
  categoryKey: StandardOrderKey;
  /** "elements": one collects. "order": one works with what is there. */
  plane: 'elements' | 'order';
  /** How the person left the list, if they come back to it. */
  place?: ListPlace | null;
  /** They have chosen to see something else since, so that a reload has to forget that. */
  onForget?(): void;
  /** Only for the inbox. */
  globalView?: GlobalView;
  onGlobalViewChange?(view: GlobalView): void;
  /** Opens the form for a new element whenever the number changes. */
  captureRequest?: number;
  onCaptureRequestHandled?(): void;
}

const PAGE = 50;

/** Rendered first, since they fill the screen. The others follow in a deferred render. */
const FIRST_ROWS = 12;

/** The views of what one has marked, which a new element isn't, with what they say while they are empty. */
const MARKED_VIEWS: Readonly<Partial<Record<GlobalView, StandardOrderLabel>>> = {
  archive: 'archiveEmpty',
  favorites: 'favoritesEmpty',
};

/** The lists that don't begin with what is overdue say how much of it there is, and with which filters. */
const LATE_LISTS: readonly StandardOrderKey[] = ['tasks', 'calendar'];
const LATE_FILTERS: readonly ListFilter[] = ['open', 'all', 'overdue'];

/** Orders for files and apps, which aren't created with a form. */
const WITHOUT_FORM: readonly StandardOrderKey[] = ['files', 'media', 'apps'];
const CLOSED_AT_FIRST: readonly StandardOrderKey[] = [...WITHOUT_FORM, 'knowledge'];

/** One of the built-in lists, to work with. Give it the order and the plane as key. */
export function StandardOrderScreen(props: StandardOrderScreenProps) {
  const { root, project, categoryKey, plane, onOpen, onArrange, onNavigate, onSittra } = props;
  const { onCollectSittra, onForget } = props;
  const { place = null, globalView = 'all', onGlobalViewChange, captureRequest = 0, onCaptureRequestHandled } = props;
  const { p, locale } = useLocale();
  const label = (name: StandardOrderLabel) => p(STANDARD_ORDER_LABELS[name]);
  const now = useMinute();
  const today = localDateOf(now);
  const scroller = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLDivElement>(null);
  const left = place?.view;

  const view = categoryKey === 'inbox' ? globalView : 'all';
  const isCollecting = plane === 'elements';
  const [query, setQuery] = useState(left?.query ?? '');
  const [filter, setFilter] = useState<ListFilter>(left?.filter ?? firstFilter(categoryKey));
  const [sort, setSort] = useState<StandardListSort>(left?.sort ?? (categoryKey === 'calendar' ? 'date' : 'newest'));
  const [capture, setCapture] = useState<'open' | 'asked' | null>(
    isCollecting && !CLOSED_AT_FIRST.includes(categoryKey) ? 'open' : null,
  );
  /** Its form keeps its place in the list, also when the element leaves the list. */
  const [editing, setEdited] = useState<{ entry: DatedEntry; ref: ElementRef; at: number } | null>(null);
  const edited = useMemo(
    () => editing && { ...editing, entry: entryToday(root, followRefs(root, editing.ref)) ?? editing.entry },
    [root, editing],
  );
  const editedKey = edited?.entry.key ?? null;
  const [pageSize, setPageSize] = useState(left?.pageSize ?? PAGE);
  const [day, setDay] = useChosenDay(left?.day);
  const [calendarView, setCalendarView] = useState<CalendarView>(left?.calendarView ?? 'day');
  const chosen = { query, filter, sort, day, calendarView };
  const hasChanged = left !== undefined && !sameJson({ ...left, ...chosen }, left);
  const forget = useEffectEvent(() => onForget?.());
  useEffect(() => {
    if (hasChanged) forget();
  }, [hasChanged]);
  const { trouble, change, tick, clearTrouble, hush } = useProjectChanges(project);

  const { title, description, motif } = standardOrderDefinition(categoryKey, locale)!;
  const hasForm = !WITHOUT_FORM.includes(categoryKey);

  const wanted = useDeferredValue(query);
  // Whoever searches or asks for what is overdue wants all days.
  const isCalendar = categoryKey === 'calendar' && filter !== 'overdue' && !wanted.trim();
  const firstDay = isCalendar ? firstInView(day, calendarView) : undefined;
  const lastDay = lastInView(day, calendarView);
  const known = useMemo(() => {
    const days = firstDay === undefined ? undefined : ([firstDay, lastDay] as const);
    return listEntries(root, categoryKey, { query: wanted, filter, sort, view, locale, now, days });
  }, [root, categoryKey, wanted, filter, sort, view, locale, now, firstDay, lastDay]);
  const filtered = useMemo(() => withOwnFilter(known, filter, today), [known, filter, today]);
  const entries = useMemo(() => {
    const inView = isCalendar ? filtered.filter((entry) => isInView(entry, day, calendarView, today)) : filtered;
    // Whoever turns back to a month reads it from its first day.
    const isPast = firstDay !== undefined && firstDay < firstInView(today, calendarView);
    const beginsLate = categoryKey !== 'calendar' || filter === 'overdue';
    return sort === 'date' && !isPast ? comingFirst(inView, today, beginsLate) : inView;
  }, [filtered, isCalendar, day, firstDay, calendarView, sort, today, categoryKey, filter]);
  const lateCount = useMemo(
    () => (LATE_LISTS.includes(categoryKey) ? known.filter((entry) => isOverdue(root, entry, now)).length : 0),
    [root, categoryKey, known, now],
  );
  const rowCount = useDeferredValue(pageSize, left ? pageSize : FIRST_ROWS);
  const isPrinted = usePrinted(list);
  const listed = useMemo(() => {
    const rows = isPrinted ? entries : entries.slice(0, rowCount);
    return !edited || rows.some(({ key }) => key === edited.entry.key)
      ? rows
      : rows.toSpliced(edited.at, 0, edited.entry);
  }, [entries, rowCount, isPrinted, edited]);
  const hasLate = lateCount > 0 || (categoryKey === 'tasks' && filter === 'overdue');
  const { shown, showsLate, keepRows } = useStillRows(
    root,
    listed,
    hasLate,
    JSON.stringify([chosen, view, pageSize, isPrinted, editedKey]),
  );

  const magazine = useMemo(() => findMagazineElement(root), [root]);
  const isMagazineKept = magazine !== undefined && !isPutAway(elementEntry(root, entryRef(magazine))!);
  const offersMagazine = categoryKey === 'knowledge' && isCollecting && onSittra !== undefined && !isMagazineKept;

  /** An appointment that was written for another day is shown there, or on the next day that repeats it. */
  const showDay = (form: FormValues, edited?: DatedEntry) => {
    const written = form.day ?? '';
    setDay((edited && awaitsTick(edited) ? written : comingDay(written, today, recurrenceIn(form))) || day);
  };
  const chooseFilter = (name: ListFilter) => {
    setFilter(name);
    setPageSize(PAGE);
  };
  const openCapture = (isOpen: boolean) => {
    setCapture(isOpen ? 'asked' : null);
    setEdited(null);
    hush();
    if (isOpen) scroller.current?.scrollTo({ top: 0 });
  };
  const [handledRequest, setHandledRequest] = useState(0);
  if (captureRequest !== handledRequest) {
    setHandledRequest(captureRequest);
    if (captureRequest !== 0 && hasForm) {
      setCapture('asked');
      setEdited(null);
    }
  }
  useEffect(() => {
    if (captureRequest === 0 || !hasForm) return;
    scroller.current?.scrollTo({ top: 0 });
    scroller.current?.querySelector<HTMLElement>('[name="title"]')?.focus();
    onCaptureRequestHandled?.();
  }, [captureRequest, hasForm, onCaptureRequestHandled]);

  const actions = useStableCallbacks({
    onChange: (operation: (now: BoardDocument) => BoardDocument, title: string, done?: LocalizedText) =>
      change(operation, title, undefined, done),
    onTick: (operation: (now: BoardDocument) => BoardDocument, title: string, done?: LocalizedText) => {
      keepRows();
      return tick(operation, title, done);
    },
    onOpen: (ref: ElementRef) =>
      onOpen(ref, {
        view: { ...chosen, pageSize },
        scrollTop: scroller.current!.scrollTop,
        opened: elementKey(ref),
      }),
    onEdit: (entry: DatedEntry) => {
      setCapture(null);
      setEdited({ entry, ref: keepRefs(root, entry.ref), at: shown.indexOf(entry) });
      hush();
    },
  });
  const swipe = useOrderSwipe(scroller, directionOf(locale) === 'rtl', onNavigate);
  const rowFocus = useRowFocus(
    list,
    useMemo(() => shown.map(({ key }) => key), [shown]),
  );
  useFormFocus(list, editedKey, capture !== null);
  useListPlace(scroller, place);
  const onKeyDown = (event: KeyboardEvent) => {
    if ((event.ctrlKey || event.metaKey) && event.key === '-' && onArrange) {
      event.preventDefault();
      event.stopPropagation();
      onArrange();
    }
    // Otherwise the map below would handle them too.
    if (event.key.startsWith('Arrow')) event.stopPropagation();
  };

  /** Somebody has asked for a form, and sees nothing else. It says itself why it can't be saved. */
  const isWriting = capture === 'asked' || editedKey !== null;
  const emptyText = emptyTextOf(filter, wanted);
  return (
    <section
      className="vx-standard-order"
      aria-label={`${title} · ${label(isCollecting ? 'collect' : 'manage')}`}
      dir={directionOf(locale)}
      data-vx-control
      data-standard-order={categoryKey}
      data-plane={plane}
      data-writing={isWriting ? 'alone' : capture !== null || undefined}
      onKeyDown={onKeyDown}
      onInput={clearTrouble}
      {...swipe}
    >
      <div className="top">
        <header>
          <small>{label(isCollecting ? 'collect' : 'manage')}</small>
          {onNavigate && (
            <button type="button" className="zone" onClick={() => onNavigate(isCollecting ? 'order' : 'elements')}>
              {label(isCollecting ? 'toOrder' : 'toElements')}
              <Icon name={isCollecting ? 'earlier' : 'later'} size={18} />
            </button>
          )}
          <h1 className="k-h">
            <MotifIcon name={motif} />
            {view === 'all' ? title : label(VIEW_LABELS[view])}
          </h1>
          {view === 'all' && (
            <p className="k-small">{categoryKey === 'messages' ? label('localMessages') : description}</p>
          )}
        </header>
        <ListChoices
          {...{ categoryKey, query, filter, sort, view, onGlobalViewChange }}
          onQuery={(text) => {
            setQuery(text);
            setPageSize(PAGE);
          }}
          onFilter={chooseFilter}
          onSort={setSort}
        />
        <OrderTools
          {...props}
          isCapturing={capture !== null}
          onCapture={hasForm ? () => openCapture(capture === null) : undefined}
          offersMagazine={offersMagazine}
        />
      </div>

      <div ref={scroller} className="scroll" data-standard-scroll>
        <div ref={list} className="entries" tabIndex={-1} {...rowFocus}>
          {offersMagazine && <MagazineOffer onRead={onSittra} onCollect={onCollectSittra} />}
          {capture !== null && hasForm && (
            <CaptureForm
              category={categoryKey}
              day={day}
              isFocused={capture === 'asked'}
              trouble={isWriting || trouble?.field ? trouble : undefined}
              onChange={(operation, name) => change(operation, name, STANDARD_ORDER_LABELS.captured)}
              onSaved={(form) => {
                if (MARKED_VIEWS[view]) onGlobalViewChange?.('all');
                setFilter('all');
                setQuery('');
                showDay(form);
                scroller.current?.scrollTo({ top: 0 });
              }}
              onClose={() => setCapture(null)}
              onReopen={() => openCapture(true)}
            />
          )}
          {isCalendar && (
            <StandardCalendar
              day={day}
              view={calendarView}
              onDay={setDay}
              onView={setCalendarView}
              entries={filtered}
            />
          )}
          {categoryKey === 'finance' && <FinanceTotals entries={known} filter={filter} listed={filtered} />}
          {showsLate && LATE_FILTERS.includes(filter) && (
            <Chip
              className="late"
              aria-pressed={filter === 'overdue'}
              onClick={() => chooseFilter(filter === 'overdue' ? firstFilter(categoryKey) : 'overdue')}
            >
              {label('overdue')} · {lateCount}
            </Chip>
          )}
          {shown.map((entry) => {
            if (entry.key === editedKey) {
              return (
                <EditForm
                  key={lastingKey(root, entry.ref)}
                  {...{ root, project }}
                  // The calendar may show a later date of what repeats, which mustn't become its next one.
                  entry={entryToday(root, entry.ref) ?? entry}
                  category={categoryKey}
                  heading={label('edit')}
                  trouble={trouble}
                  onChange={(operation, name) => change(operation, name, STANDARD_ORDER_LABELS.saved)}
                  onSaved={(form) => showDay(form, entry)}
                  onClose={() => setEdited(null)}
                  onReopen={() => actions.onEdit(entry)}
                />
              );
            }
            return (
              <EntryCard
                key={entry.key}
                entry={entry}
                category={categoryKey}
                root={isProject(categoryKey, entry) ? root : undefined}
                today={today}
                heading={isCalendar && calendarView === 'day' ? day : undefined}
                isLate={isOverdue(root, entry, now)}
                {...actions}
              />
            );
          })}
          {shown.length === 0 && capture === null && !offersMagazine && (
            <Empty motif={motif}>{label(emptyText === 'empty' ? (MARKED_VIEWS[view] ?? emptyText) : emptyText)}</Empty>
          )}
          {entries.length > pageSize && (
            <button type="button" className="k-button quiet more" onClick={() => setPageSize(pageSize + PAGE)}>
              {label('more')} · {entries.length - pageSize}
            </button>
          )}
        </div>
      </div>
      <p className="trouble" role="alert">
        {!isWriting && !trouble?.field && trouble?.text}
      </p>
    </section>
  );
}
