const BLANK_LINES = /\n\s*\n/;

/** Office programs copy paragraphs without a blank line between them. Nobody breaks lines that long by hand. */
const isFromOffice = (text: string): boolean => !BLANK_LINES.test(text) && /[^\n]{200}/.test(text);

/** A text with paragraphs: blank lines separate them, other line breaks are kept. */
export function ReadableText({ text }: { text: string }) {
  return (
    <div className="k-read" dir="auto">
      {text
        .trim()
        .split(isFromOffice(text.trim()) ? '\n' : BLANK_LINES)
        .map((paragraph, at) => (
          <p key={at}>{paragraph}</p>
        ))}
    </div>
  );
}

/** Words that were taken from a page. */
export function QuotedText({ text }: { text: string }) {
  return (
    <p className="k-read" dir="auto">
      <q>{text}</q>
    </p>
  );
}
