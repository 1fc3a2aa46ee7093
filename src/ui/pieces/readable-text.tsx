import { paragraphsOf } from '../../base/text';

/** A text with its paragraphs. Other line breaks are kept. */
export function ReadableText({ text }: { text: string }) {
  return (
    <div className="k-read" dir="auto">
      {paragraphsOf(text).map((paragraph, at) => (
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
