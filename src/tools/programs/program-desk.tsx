import { type MouseEvent, type RefObject, useRef, useState } from 'react';
import type { ProjectProgram } from '../../model/graph/project-records';
import { ProgramError } from '../../model/script/program';
import type { ProgramChanges } from '../../model/script/program-changes';
import { applyProgram, previewProgram } from '../../model/script/programs-on-board';
import { changeProgram, storedPrograms } from '../../model/script/stored-programs';
import type { FullRun } from '../../model/script/stored-runs';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { PanelField } from '../../ui/fields/panel-field';
import { TextInput } from '../../ui/fields/text-input';
import { useTextDraft } from '../../ui/fields/use-text-draft';
import type { ProjectAccessWithUndo } from '../../ui/tiles-view-props';
import { CodeEditor, showLine } from './code-editor';
import { describeFailure } from './describe-failure';
import type { Page } from './page';
import { ProgramPreview } from './program-preview';
import { PROGRAM_TEXTS } from './texts';
import { useDone } from './use-done';

interface ProgramDeskProps {
  host: ProjectAccessWithUndo;
  program: ProjectProgram;
  /** The visible page; undefined when all are side by side. */
  page: Page | undefined;
  onPage(page: Page): void;
  nameField: RefObject<HTMLInputElement | null>;
}

/** The result of the last run. */
type Trial = { source: string } & (
  | { error: ProgramError }
  | { error?: undefined; run: FullRun; changes: ProgramChanges; isApplied: boolean }
);

/** The editor of a program, and the preview of its changes. */
export function ProgramDesk({ host, program, page, onPage, nameField }: ProgramDeskProps) {
  const { p, t, locale } = useLocale();
  const notifyDone = useDone(host);
  const { id, title } = program;
  const field = useRef<HTMLTextAreaElement>(null);
  const [trial, setTrial] = useState<Trial>();

  const change = (changes: Partial<ProjectProgram>) =>
    changeProject(host, (root) => changeProgram(root, id, changes), { undoKey: `program:${id}` }) !== undefined;
  const draft = useTextDraft(program.source, (source) => change({ source }));
  const source = draft.text;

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
    const result = attempt(() => previewProgram(host.getRoot(), source));
    if (!result) return;
    setTrial({ source, ...result, isApplied: false });
    onPage('preview');
  };

  const isCurrent = trial?.source === source;
  const result = trial?.error ? undefined : trial;
  const canApply = isCurrent && result !== undefined && !result.isApplied;

  const apply = ({ currentTarget }: MouseEvent) => {
    // Runs again, since the project may have changed since the preview.
    const applied = attempt(() => applyProgram(host.getRoot(), source));
    if (!applied || host.onDocumentChange(applied.root) === false) return;
    // The button is about to be disabled, which would lose the focus.
    currentTarget.closest<HTMLElement>('.pane')!.focus();
    setTrial({ ...result!, run: applied.run, isApplied: true });
    notifyDone(PROGRAM_TEXTS.applied, title);
  };

  const failure = trial?.error && describeFailure(trial.error, storedPrograms(host.getRoot()), locale);
  const isWide = page === undefined;
  return (
    <>
      <section
        className="pane text"
        tabIndex={-1}
        hidden={!isWide && page !== 'text'}
        aria-label={p(PROGRAM_TEXTS.program)}
      >
        <PanelField label={t('title')}>
          <TextInput ref={nameField} value={title} maxLength={120} onChange={(name) => change({ title: name })} />
        </PanelField>
        <CodeEditor
          field={field}
          value={source}
          faultyLine={isCurrent && failure ? failure.line : 0}
          aria-label={p(PROGRAM_TEXTS.source)}
          aria-invalid={failure !== undefined}
          onChange={(event) => draft.type(event.target.value)}
          onBlur={draft.leave}
        />
        {failure && (
          <div className="k-trouble" role="alert">
            <b>{failure.sentence}</b>
            {failure.line > 0 && (
              <button type="button" className="k-button" onClick={() => showLine(field.current!, failure.line)}>
                {p(PROGRAM_TEXTS.show)}
              </button>
            )}
          </div>
        )}
        <div className="foot">
          <button type="button" className={`k-button ${isWide && canApply ? 'quiet' : 'main'}`} onClick={preview}>
            {p(PROGRAM_TEXTS.preview)}
          </button>
        </div>
      </section>
      <section
        className="pane"
        tabIndex={-1}
        hidden={!isWide && page !== 'preview'}
        aria-label={p(PROGRAM_TEXTS.preview)}
      >
        <div className="scroll">
          {result ? <ProgramPreview {...result} /> : <p className="k-small">{p(PROGRAM_TEXTS.hint)}</p>}
        </div>
        <div className="foot">
          <button
            type="button"
            className={`k-button ${canApply ? 'main' : 'quiet'}`}
            disabled={!canApply}
            onClick={apply}
          >
            {p(PROGRAM_TEXTS.apply)}
          </button>
        </div>
      </section>
    </>
  );
}
