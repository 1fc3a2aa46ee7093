/**
 * Every function model gets the page that its record names, with its example from begriffe.md. Then come the motions
 * and the families of words of the app's table, each with a passage from bewegung.md.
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
  return passages(blocks, ['h1', 'h2']).flatMap(([heading, ...text]) => {
    if (!heading) return [];
    const profile = profiles.find(({ id }) => id === heading.text);
    if (profile) {
      const { id, name, mechanism, instruction, examples } = profile;
      const [first, ...others] = text;
      return [
        { ...heading, text: `${id.slice(1)} ${name}` },
        ...parse(`{small} ${mechanism}: ${examples}`),
        { ...first, text: `**${instruction}** ${first.text}` },
        ...others,
      ];
    }
    const family = words.filter((word) => word.family === heading.text);
    if (!family.length) return [heading, ...text];
    const { name } = profiles.find(({ id }) => id === family[0].primaryProfile);
    const rows = family.map(({ word, instruction }) => `| ${word} | ${instruction} |`);
    return [heading, ...text, ...parse([`| Wort | ${name} |`, '| - | --------- |', ...rows].join('\n'))];
  });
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
