/** Every function model gets the page that its record names, with its example from begriffe.md. */
export function compose({ parts: [concepts], parse, data }) {
  const [front, ...pages] = chapters(concepts);
  if (front.length) throw new Error('begriffe.md begins with a heading');
  return data.AUTHORED_FUNCTION_MODELS.flatMap(({ id, title, summary, connection }) => {
    const [heading, ...example] = pages.find(([{ text }]) => text === id) ?? [];
    if (!heading) throw new Error(`begriffe.md has nothing about "${id}"`);
    return [{ ...heading, text: title[0] }, ...parse(`{lead} ${summary[0]}\n\n{note} ${connection}.`), ...example];
  });
}

/** The blocks before the first heading, then those of each chapter. */
function chapters(blocks) {
  const all = [[]];
  for (const block of blocks) {
    if (block.type === 'h1') all.push([]);
    all.at(-1).push(block);
  }
  return all;
}
