import { colonIn } from '../../base/languages';
import { TOOL_LABELS } from '../../content/workshop/tool-labels';
import { useLocale } from '../../shell/language/locale';
import { describeProblem, type FormProblems } from './field-problems';

interface ProblemNoticeProps {
  problems: FormProblems;
  /** The name of a field, as its label has it. */
  nameOf(field: string): string;
}

/** Names all fields that keep a tool from its result, and leads to the first one. */
export function ProblemNotice({ problems, nameOf }: ProblemNoticeProps) {
  const { locale, p } = useLocale();
  if (problems.size === 0) return null;
  const fields = [...problems];
  const missing = fields.filter(([, problem]) => problem.isMissing).map(([field]) => nameOf(field));
  const colon = colonIn(locale);
  return (
    <div className="vx-tool-invalid" role="status">
      {fields
        .filter(([, problem]) => !problem.isMissing)
        .map(([field, problem]) => (
          <p key={field}>{`${nameOf(field)}${colon}${describeProblem(problem, locale)}`}</p>
        ))}
      {missing.length > 0 && (
        <p>{`${p(TOOL_LABELS.missing)}${colon}${new Intl.ListFormat(locale, { type: 'unit' }).format(missing)}`}</p>
      )}
      <button
        type="button"
        className="k-button quiet"
        onClick={({ currentTarget }) => showProblem(currentTarget.closest('.vx-public-tool'))}
      >
        {p(TOOL_LABELS.show)}
      </button>
    </div>
  );
}

/** Goes to the first field with a problem. */
export function showProblem(form: Element | null): void {
  const field = form?.querySelector<HTMLElement>('[data-problem], [data-wrong] > select');
  field?.scrollIntoView({ block: 'center' });
  field?.focus({ preventScroll: true });
}
