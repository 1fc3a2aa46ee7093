/** A text as people read it: blank lines part the paragraphs; within them the lines stay as they were written. */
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
