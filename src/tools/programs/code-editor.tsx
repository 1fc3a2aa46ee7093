import {
  type ComponentProps,
  type CSSProperties,
  memo,
  type ReactNode,
  type RefObject,
  useMemo,
  useState,
} from 'react';
import { thingsMadeBy } from '../../model/script/named-things';
import { useFieldText } from '../../ui/fields/use-text-draft';

interface CodeEditorProps extends Omit<ComponentProps<'textarea'>, 'ref'> {
  value: string;
  /** Number of the line to mark; 0 for none. */
  faultyLine: number;
  field: RefObject<HTMLTextAreaElement | null>;
  /** The names of the project's elements, orders and programs by id. */
  names: ReadonlyMap<string, string>;
}

/** Lines are rendered in blocks, so that scrolling rarely renders any. */
const CHUNK = 50;

/**
 * A text field for programs with line numbers. The field's own text is transparent: the visible lines are rendered
 * below it, and only those near the visible area exist.
 */
export function CodeEditor({ value, faultyLine, field, names, ...attributes }: CodeEditorProps) {
  const [chunk, setChunk] = useState(0);
  useFieldText(field, value);
  const lines = value.split('\n');
  const allNames = useMemo(() => {
    const made = thingsMadeBy(value);
    return made.length > 0 ? new Map([...names, ...made.map(({ id, name }) => [id, name] as const)]) : names;
  }, [names, value]);
  const first = Math.max(0, Math.min(chunk, Math.floor(lines.length / CHUNK)) - 1) * CHUNK;
  return (
    <div
      className="k-code"
      // It lies below the field, which stays as it is.
      translate="no"
      style={{ counterReset: `line ${first}` }}
      onScroll={({ currentTarget }) => {
        setChunk(Math.floor(currentTarget.scrollTop / lineHeight(field.current!) / CHUNK));
      }}
    >
      {lines.slice(first, first + 3 * CHUNK).map((line, index) => (
        <CodeLine
          key={first + index}
          number={first + index + 1}
          text={line}
          isFaulty={first + index + 1 === faultyLine}
          names={GIVEN_ID.test(line) ? allNames : undefined}
        />
      ))}
      <textarea
        {...attributes}
        ref={field}
        dir="ltr"
        wrap="off"
        rows={lines.length}
        cols={Math.max(...lines.map((line) => line.length)) + 1}
        spellCheck={false}
        autoCapitalize="off"
        autoComplete="off"
        autoCorrect="off"
        style={{ gridRow: `1 / ${lines.length + 1}` }}
      />
    </div>
  );
}

interface CodeLineProps {
  number: number;
  text: string;
  isFaulty: boolean;
  /** Only for lines with ids, so that the others are rendered once. */
  names: ReadonlyMap<string, string> | undefined;
}

const CodeLine = memo(({ number, text, isFaulty, names }: CodeLineProps) => (
  <div data-fault={isFaulty || undefined} aria-hidden="true" style={{ '--row': number } as CSSProperties}>
    <span className={text.trimStart().startsWith('#') ? 'rem' : undefined}>
      {names ? text.split(GIVEN_ID).map((part, index) => (index % 2 ? nameOrId(part, index, names) : part)) : text}
    </span>
  </div>
));

/** Ids that the app has given, to things made in it and, shorter, to those of inserted lines. Others are people's words. */
const GIVEN_ID = /("[\da-f]{8}(?:(?:-[\da-f]{4}){3}-[\da-f]{12})?")/;

/** The name is as wide as the id below it, so that the cursor stands where it seems to. */
function nameOrId(literal: string, key: number, names: ReadonlyMap<string, string>): ReactNode {
  const name = names.get(literal.slice(1, -1));
  if (name === undefined) return literal;
  return (
    <bdi key={key} style={{ width: `${literal.length}ch` }}>
      {name}
    </bdi>
  );
}

/** Selects the wrong part of a line, or places the cursor at its beginning. */
export function showFault(field: HTMLTextAreaElement, line: number, said = ''): void {
  const before = field.value.split('\n').slice(0, line - 1);
  const start = before.reduce((length, { length: more }) => length + more + 1, 0);
  const found = field.value.split('\n', line)[line - 1]?.indexOf(said) ?? -1;
  field.focus({ preventScroll: true });
  showSelection(field, { from: start + Math.max(0, found), to: start + (found < 0 ? 0 : found + said.length) });
}

/** Selects a part of the text and scrolls its first line to the centre. */
export function showSelection(field: HTMLTextAreaElement, { from, to }: { from: number; to: number }): void {
  field.setSelectionRange(from, to);
  const line = field.value.slice(0, from).split('\n').length;
  const scroller = field.parentElement!;
  scroller.scrollTo(0, lineHeight(field) * (line - 0.5) - scroller.clientHeight / 2);
}

const lineHeight = (field: HTMLTextAreaElement) => Number.parseFloat(getComputedStyle(field).lineHeight);
