import { type ComponentProps, type CSSProperties, memo, type RefObject, useState } from 'react';

interface CodeEditorProps extends Omit<ComponentProps<'textarea'>, 'ref'> {
  value: string;
  /** Number of the line to mark; 0 for none. */
  faultyLine: number;
  field: RefObject<HTMLTextAreaElement | null>;
}

/** Lines are rendered in blocks, so that scrolling rarely renders any. */
const CHUNK = 50;

/**
 * A text field for programs with line numbers. The field's own text is transparent: the visible lines are rendered
 * below it, and only those near the visible area exist.
 */
export function CodeEditor({ value, faultyLine, field, ...attributes }: CodeEditorProps) {
  const [chunk, setChunk] = useState(0);
  const lines = value.split('\n');
  const first = Math.max(0, Math.min(chunk, Math.floor(lines.length / CHUNK)) - 1) * CHUNK;
  return (
    <div
      className="k-code"
      style={{ counterReset: `line ${first}` }}
      onScroll={({ currentTarget }) => {
        const lineHeight = field.current!.offsetHeight / lines.length;
        setChunk(Math.floor(currentTarget.scrollTop / lineHeight / CHUNK));
      }}
    >
      {lines.slice(first, first + 3 * CHUNK).map((line, index) => (
        <CodeLine
          key={first + index}
          number={first + index + 1}
          text={line}
          isFaulty={first + index + 1 === faultyLine}
        />
      ))}
      <textarea
        {...attributes}
        ref={field}
        value={value}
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

const CodeLine = memo(({ number, text, isFaulty }: { number: number; text: string; isFaulty: boolean }) => (
  <div data-fault={isFaulty || undefined} aria-hidden="true" style={{ '--row': number } as CSSProperties}>
    <span className={text.trimStart().startsWith('#') ? 'rem' : undefined}>{text}</span>
  </div>
));

/** Places the cursor at the beginning of a line and scrolls the line to the centre. */
export function showLine(field: HTMLTextAreaElement, line: number): void {
  const lines = field.value.split('\n');
  const start = lines.slice(0, line - 1).reduce((length, { length: more }) => length + more + 1, 0);
  field.focus({ preventScroll: true });
  field.setSelectionRange(start, start);
  const scroller = field.parentElement!;
  scroller.scrollTo(0, (field.offsetHeight / lines.length) * (line - 0.5) - scroller.clientHeight / 2);
}
