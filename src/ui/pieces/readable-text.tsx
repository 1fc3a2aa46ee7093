/** A text with paragraphs: blank lines separate them, other line breaks are kept. */
export function ReadableText({ text }: { text: string }) {
  return (
    <div className="k-read" dir="auto">
      {text
        .trim()
        .split(/\n\s*\n/)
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
