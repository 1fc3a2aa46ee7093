/*
 * Edits one program, previews what it would change and applies it to the project. Typed text lives
 * in a draft; preview() runs it and keeps the outcome in trial together with the source that ran.
 * Applying is possible only while that source equals the present text, and apply() then runs the
 * program again on the current project, stopping for confirmation if something would be removed.
 * Insertions from the help arrive through write(), which stores the text before it moves the
 * selection.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { SHOW_ON_CANVAS } from '../../content/texts/open-map-labels';
import { WORDS } from '../../content/texts/words';
import type { BoardDocument } from '../../model/board/types';
import { type CardsOnBoard, newCards } from '../../model/canvas/new-cards';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import type { ProjectProgram } from '../../model/graph/project-records';
import { EXAMPLE_PROGRAM } from '../../model/script/example-program';
import { namesById } from '../../model/script/named-things';
import { ProgramError } from '../../model/script/program';
import type { ProgramChanges } from '../../model/script/program-changes';
import { applyProgram, compareProjects, previewProgram } from '../../model/script/programs-on-board';
import { changeProgram, storedPrograms } from '../../model/script/stored-programs';
import type { FullRun } from '../../model/script/stored-runs';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { PanelField } from '../../ui/fields/panel-field';
import { selectUsualName } from '../../ui/fields/select-text';
import { TextInput } from '../../ui/fields/text-input';
import { useTextDraft } from '../../ui/fields/use-text-draft';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { isUndone } from '../../ui/notices/undone-changes';
import { Dialog } from '../../ui/overlay/dialog';
import type { ProjectAccess } from '../../ui/project-access';
import { CodeEditor, showFault } from './code-editor';
import { describeFailure } from './describe-failure';
import { FailureNote } from './failure-note';
import { findGap, insertLines, type Writing } from './help/compose';
import { ProgramHelp } from './help/program-help';
import type { Page } from './page';
import { ProgramPreview, useSummary } from './program-preview';
import { removalsIn } from './removals';
import { HELP_TEXTS, PROGRAM_TEXTS } from './texts';
import { useCounted } from './use-counted';
import { useDone } from './use-done';
import { useTextSelection } from './use-text-selection';

interface ProgramDeskProps {
  host: ProjectAccess;
  program: ProjectProgram;
  page: Page;
  /** All pages are side by side. */
  isWide: boolean;
  /**
   * Called by the buttons, but also when a run fails, a preview succeeds or an insertion is
   * finished.
   */
  onPage(page: Page): void;
  nameField: RefObject<HTMLInputElement | null>;
  onShow(cards: CardsOnBoard): void;
}

/** The result of the last run, and the project after it was applied. */
type Trial = { source: string } & (
  | { error: ProgramError }
  | { error?: undefined; run: FullRun; changes: ProgramChanges; after?: BoardDocument; made?: CardsOnBoard }
);

/** The editor of a program, and the preview of its changes. */
export function ProgramDesk({ host, program, page, isWide, onPage, nameField, onShow }: ProgramDeskProps) {
  const { p, t, locale } = useLocale();
  const notifyDone = useDone();
  const counted = useCounted();
  const { id, title } = program;
  // Shared by the selection hook, the editor and showFault(), so the element has to stay mounted
  // while other pages are shown.
  const field = useRef<HTMLTextAreaElement>(null);
  // Stays when the text is edited, so the last preview remains readable; isCurrent decides whether
  // it may still be applied.
  const [trial, setTrial] = useState<Trial>();
  /** What has to be confirmed before the program is applied. */
  const [asked, setAsked] = useState<ReturnType<typeof removalsIn>>([]);
  const previewPane = useRef<HTMLElement>(null);
  const { selection, note, select } = useTextSelection(field, program.source.length, isWide || page === 'text');
  /** Closes the notice about inserted lines, which would cover the preview. */
  const closeNotice = useRef<() => void>(undefined);

  /** Returns false when it was refused: then the fields keep what was typed. */
  const change = (changes: Partial<ProjectProgram>, undoKey?: string) =>
    changeProject(host, (root) => changeProgram(root, id, changes), { undoKey }) ?? false;
  // Typed source and title changes pass the same undo key, while write() passes none.
  const draft = useTextDraft(program.source, (source) => change({ source }, `program:${id}`));
  // Previewing, applying and inserting all start from the draft, not from program.source, which
  // may lag behind it.
  const source = draft.text;

  // Runs something that may fail because of the program's text. A ProgramError becomes the trial
  // and leads to the text page, where the failure is shown; other errors are thrown on. Callers
  // must stop on undefined, since the failure has been dealt with by then.
  const attempt = <T,>(run: () => T): T | undefined => {
    try {
      return run();
    } catch (error) {
      if (!(error instanceof ProgramError)) throw error;
      setTrial({ source, error });
      onPage('text');
      return undefined;
    }
  };

  const preview = () => {
    draft.report();
    closeNotice.current?.();
    const result = attempt(() => previewProgram(host.getRoot(), source));
    if (!result) return;
    // The source is stored with the result so that a later edit can be noticed by comparing the
    // two.
    setTrial({ source, ...result });
    onPage('preview');
  };

  // Takes over a text composed by the help or the example button. The draft is left first, then
  // the new text is stored, and the selection moves only if that wasn't refused, because its
  // offsets fit the new text alone.
  const write = (next: Writing, count = 0) => {
    draft.leave();
    const written = change({ source: next.text });
    if (!written) return;
    select(next);
    // An error may be mended now.
    setTrial((former) => (former?.error ? undefined : former));
    // A single reference has a count of 1 and an instruction leaves it at 0, so the notice appears
    // only when several references were written at once.
    if (count > 1) closeNotice.current = notifyDone(HELP_TEXTS.inserted, String(count), written.step);
    // On phones the help stays open while a gap is left: a new SET line still has "Element?"
    // selected, so the list of things comes next. Once that is filled, the text page returns.
    if (!isWide && !findGap(next)?.type) onPage('text');
  };

  // Compares texts rather than tracking edits: typing a letter and deleting it again makes the
  // trial current once more.
  const isCurrent = trial?.source === source;
  const result = trial?.error ? undefined : trial;
  // Only apply() sets after. When isUndone() reports that this state was undone, the same trial
  // can be applied again without a new preview.
  const isApplied = result?.after !== undefined && !isUndone(result.after);
  const canApply = isCurrent && result !== undefined && !isApplied;

  // The button calls this through a wrapper, since passing it directly would hand over the click
  // event as isConfirmed and skip the question.
  const apply = (isConfirmed = false) => {
    // Runs again, since the project may have changed since the preview.
    const before = host.getRoot();
    const applied = attempt(() => applyProgram(before, source));
    // Without a confirmation, the removals are worked out by comparing the project before and
    // after the run. Nothing is stored at this point.
    const removals = applied && !isConfirmed ? removalsIn(compareProjects(before, applied.root)) : [];
    // A filled list opens the dialog. After a confirmation or a failed run the list is empty,
    // which closes it.
    setAsked(removals);
    if (!applied || removals.length > 0) return;
    const step = host.onDocumentChange(applied.root);
    if (step === false) return;
    // The preview's source and changes are kept, while run is replaced by the one that really took
    // place. The root is read from the host again after the change, so that after is the state the
    // host holds.
    setTrial({ ...result!, run: applied.run, after: host.getRoot(), made: newCards(before, applied.root) });
    notifyDone(PROGRAM_TEXTS.applied, title, step);
  };

  useEffect(() => {
    // The pressed button is disabled now, which would lose the focus.
    if (isApplied) previewPane.current?.focus();
  }, [isApplied]);

  // The failure is described against the source that ran, because its line numbers belong to that
  // text. The editor marks the line only while the text is still the same.
  const failure = trial?.error && describeFailure(trial.error, trial.source, storedPrograms(host.getRoot()), locale);
  // Changes are passed on only while they can be applied, so the status line doesn't announce
  // those of an outdated or applied trial.
  const summary = useSummary(canApply ? result.changes : undefined);
  const isEmpty = source.trim() === '';
  const writing = { text: source, ...selection };
  // The text and preview panes are hidden rather than removed, which keeps the text field and its
  // ref alive. The help is mounted only while open, so its search starts empty each time.
  return (
    <>
      <section
        className="pane text"
        tabIndex={-1}
        hidden={!isWide && page !== 'text'}
        aria-label={p(PROGRAM_TEXTS.program)}
      >
        <PanelField label={t('title')}>
          <TextInput
            ref={nameField}
            value={title}
            maxLength={120}
            onFocus={selectUsualName}
            onChange={(name) => change({ title: name }, `program:${id}`)}
          />
        </PanelField>
        <CodeEditor
          field={field}
          value={source}
          names={namesById(boardTreeToGraph(host.getRoot()))}
          faultyLine={isCurrent && failure ? failure.line : 0}
          aria-label={p(PROGRAM_TEXTS.source)}
          aria-invalid={failure !== undefined}
          onChange={(event) => {
            draft.type(event.target.value);
            // Typing moves the cursor too, so the selection is noted with each change and not only
            // on select events.
            note(event);
          }}
          onSelect={note}
          onBlur={(event) => {
            draft.leave();
            // Opening the help takes the focus from the editor; the position noted here is where
            // its lines will go.
            note(event);
          }}
        />
        {failure && (
          <FailureNote failure={failure} onShow={() => showFault(field.current!, failure.line, failure.said)} />
        )}
        <div ref={keepClearOfNotices} className="foot">
          {isEmpty && (
            <button
              type="button"
              className="k-button quiet"
              onClick={() => write(insertLines(writing, EXAMPLE_PROGRAM))}
            >
              {p(HELP_TEXTS.example)}
            </button>
          )}
          <button
            type="button"
            className={`k-button ${isEmpty ? 'main' : 'quiet'}`}
            aria-pressed={isWide ? page === 'help' : undefined}
            onClick={() => onPage(page === 'help' ? 'text' : 'help')}
          >
            {p(HELP_TEXTS.blocks)}
          </button>
          {!isEmpty && (
            <button type="button" className={`k-button ${isWide && canApply ? 'quiet' : 'main'}`} onClick={preview}>
              {p(PROGRAM_TEXTS.preview)}
            </button>
          )}
        </div>
      </section>
      {page === 'help' && (
        <section className="pane" tabIndex={-1} aria-label={p(HELP_TEXTS.blocks)}>
          <ProgramHelp root={host.getRoot()} programId={id} writing={writing} onWrite={write} />
        </section>
      )}
      <section
        ref={previewPane}
        className="pane"
        tabIndex={-1}
        hidden={isWide ? page === 'help' : page !== 'preview'}
        aria-label={p(PROGRAM_TEXTS.preview)}
      >
        <div className="scroll">
          {result ? <ProgramPreview {...result} /> : <p className="k-small">{p(PROGRAM_TEXTS.hint)}</p>}
        </div>
        <div ref={keepClearOfNotices} className="foot">
          {isCurrent && isApplied && result.made && (
            <button type="button" className="k-button main" onClick={() => onShow(result.made!)}>
              {p(SHOW_ON_CANVAS)}
            </button>
          )}
          <button
            type="button"
            className={`k-button ${canApply ? 'main' : 'quiet'}`}
            disabled={!canApply}
            onClick={() => apply()}
          >
            {p(PROGRAM_TEXTS.apply)}
          </button>
        </div>
      </section>
      <p className="k-hidden" role="status">
        {summary}
      </p>
      <Dialog
        open={asked.length > 0}
        onClose={() => setAsked([])}
        source="korvo:program-removes"
        className="k"
        title={p(PROGRAM_TEXTS.applyAnyway)}
        footer={
          <>
            <button type="button" className="k-button" onClick={() => setAsked([])}>
              {p(WORDS.cancel)}
            </button>
            <button type="button" className="k-button quiet danger" onClick={() => apply(true)}>
              {p(PROGRAM_TEXTS.apply)}
            </button>
          </>
        }
      >
        {asked.map(({ text, count }) => (
          <p key={text[0][0]}>{counted(text, count)}</p>
        ))}
      </Dialog>
    </>
  );
}
