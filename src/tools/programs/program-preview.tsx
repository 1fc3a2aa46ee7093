import { colonIn, joinWords } from '../../base/languages';
import type { ProgramChanges } from '../../model/script/program-changes';
import type { FullRun } from '../../model/script/stored-runs';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';
import { ChangeList } from './change-list';
import { removalsIn } from './removals';
import { RunLog } from './run-log';
import { COUNTED_TEXTS, PROGRAM_TEXTS } from './texts';
import { useCounted } from './use-counted';
import { valueText } from './value-text';

/** What a program would change, in one sentence for screen readers. */
export function useSummary(changes: ProgramChanges | undefined): string {
  const { p, locale } = useLocale();
  const counted = useCounted();
  if (!changes) return '';
  const { added, changed } = changes;
  const parts = [
    ...removalsIn(changes).map(({ text, count }) => counted(text, count)),
    ...(added.length > 0 ? [p(PROGRAM_TEXTS.added) + colonIn(locale) + added.length] : []),
    ...(changed.length > 0 ? [p(PROGRAM_TEXTS.changed) + colonIn(locale) + changed.length] : []),
  ];
  return `${p(PROGRAM_TEXTS.preview)}. ${joinWords(parts, locale) || p(PROGRAM_TEXTS.nothing)}`;
}

/** The preview of a program: its changes with deletions first, its output and its log. */
export function ProgramPreview({ run, changes }: { run: FullRun; changes: ProgramChanges }) {
  const { p, locale } = useLocale();
  const counted = useCounted();
  const { removed, added, changed } = changes;
  const variables = Object.entries(run.variables);
  const heading = (text: string, { length }: readonly unknown[]) => (
    <>
      {text} <span className="k-small">{length}</span>
    </>
  );
  return (
    <>
      {removalsIn(changes).map(({ text, count, changes }) => (
        <ChangeList key={text[0][0]} className="gone" icon="minus" changes={changes} title={counted(text, count)} />
      ))}
      <ChangeList icon="plus" changes={added} title={heading(p(PROGRAM_TEXTS.added), added)} />
      <ChangeList icon="edit" changes={changed} title={heading(p(PROGRAM_TEXTS.changed), changed)} />
      {removed.length + added.length + changed.length === 0 && <p className="k-small">{p(PROGRAM_TEXTS.nothing)}</p>}
      <div className="folds">
        {run.output.length > 0 && (
          <Fold title={p(PROGRAM_TEXTS.output)} startsOpen>
            <pre>{run.output.map((value) => valueText('', value, locale)).join('\n')}</pre>
          </Fold>
        )}
        {variables.length > 0 && (
          <Fold title={p(PROGRAM_TEXTS.variables)} note={String(variables.length)}>
            <dl>
              {variables.map(([name, value]) => (
                <div key={name}>
                  <dt>{name}</dt>
                  <dd>{valueText('', value, locale)}</dd>
                </div>
              ))}
            </dl>
          </Fold>
        )}
        {run.steps.length > 0 && (
          <Fold title={p(PROGRAM_TEXTS.log)} note={counted(COUNTED_TEXTS.steps, run.steps.length)}>
            <RunLog steps={run.steps} names={changes.names} />
          </Fold>
        )}
      </div>
    </>
  );
}
