/** Sets a German reading edition from its record in src/content/reading-editions. */
export function compose({ parse, data: { EDITION }, volume }) {
  const { sections, questions, basis, changes, sources } = EDITION;
  const [subtitle, description] = volume.line;
  // A source's number is its place in `sources` counted from 1, as in the list at the end, so the
  // third one is [3] in both places. An id that isn't among the sources gives 0.
  const numberOf = (id) => sources.findIndex((source) => source.id === id) + 1;
  // The record is first written out as manuscript text, so it goes through the same parser as the
  // Markdown files.
  return parse(
    [
      `{title} ${volume.title}`,
      `{subtitle} ${subtitle}`,
      `{line} ${description}`,
      '{room 4}',
      `{small} ${basis}`,
      ...sections.flatMap(({ title, paragraphs, sources: cited = [] }) => [
        `# ${title}`,
        ...paragraphs.slice(0, -1),
        [paragraphs.at(-1), ...cited.map((id) => `[${numberOf(id)}]`)].join(' '),
      ]),
      '# Fragen an dich',
      ...questions.map((question, index) => `${index + 1}. ${question}`),
      '## Was geändert wurde',
      `{small} ${changes.join(' ')}`,
      '## Quellen',
      ...sources.map(({ title, location }, index) => `{source} [${index + 1}] ${title}. ${location}`),
    ].join('\n\n'),
  );
}
