/**
 * Every function model gets the page that its record names, with its example from begriffe.md. Then come the motions
 * and the families of words of the app's table, each with a passage from bewegung.md. `{words Gast, Nachbar}` shows
 * these words of a family with their motions; all that aren't shown stand at the end.
 */
export function compose({ parts: [concepts, motions], parse, data }) {
  return [...conceptPages(concepts, parse, data), ...motionPages(motions, parse, data)];
}

function conceptPages(blocks, parse, { AUTHORED_FUNCTION_MODELS }) {
  const [front, ...pages] = passages(blocks, ['h1']);
  if (front.length) throw new Error('begriffe.md begins with a heading');
  return AUTHORED_FUNCTION_MODELS.flatMap(({ id, title, summary, connection }) => {
    const [heading, ...example] = pages.find(([{ text }]) => text === id) ?? [];
    if (!heading) throw new Error(`begriffe.md has nothing about "${id}"`);
    return [{ ...heading, text: title[0] }, ...parse(`{lead} ${summary[0]}\n\n{note} ${connection}.`), ...example];
  });
}

function motionPages(blocks, parse, { WORD_MOTION_TABLE: { profiles, words } }) {
  const shown = new Set();
  const pages = passages(blocks, ['h1', 'h2']).flatMap(([heading, ...text]) => {
    if (!heading) return [];
    const profile = profiles.find(({ id }) => id === heading.text);
    if (!profile) return [heading, ...text.flatMap((block) => (block.command === 'words' ? examples(block) : block))];
    const { id, name, mechanism, instruction, examples: nouns } = profile;
    const [first, ...others] = text;
    return [
      { ...heading, text: `${id.slice(1)} ${name}` },
      ...parse(`{small} ${mechanism}: ${nouns}`),
      { ...first, text: `**${instruction}** ${first.text}` },
      ...others,
    ];
  });
  function examples({ argument }) {
    const rows = argument.split(', ').map((name) => words.find(({ word }) => word === name));
    for (const row of rows) shown.add(row);
    const { name } = profiles.find(({ id }) => id === rows[0].primaryProfile);
    const lines = rows.map(({ word, instruction }) => `| ${word} | ${instruction} |`);
    return parse([`| Wort | ${name} |`, '| - | --------- |', ...lines].join('\n'));
  }
  const rest = [...new Set(words.map(({ family }) => family))].map((family) => {
    const members = words.filter((word) => word.family === family && !shown.has(word));
    return [`**${family}**`, ...members.map(({ word, instruction }) => `*${word}* ${instruction}`)].join('\n');
  });
  return [...pages, ...parse(`# Die übrigen Wörter\n\n\`\`\`columns\n${rest.join('\n\n')}\n\`\`\``)];
}

/** The blocks before the first heading of these levels, then those of each passage that begins with one. */
function passages(blocks, levels) {
  const all = [[]];
  for (const block of blocks) {
    if (levels.includes(block.type)) all.push([]);
    all.at(-1).push(block);
  }
  return all;
}
