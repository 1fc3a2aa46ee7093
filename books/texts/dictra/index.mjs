/** Numbers the groups of words and makes the index of all words that are explained. */
export function compose({ parts, parse }) {
  const words = [];
  let group = 0;
  const blocks = parts.flat().map((block) => {
    if (block.type === 'h2') return { ...block, text: `${++group} ${block.text}` };
    // Before the first h2 the group is 0, which makes `word` falsy, so a bold opening in the front
    // matter stays ordinary text and gets no index entry.
    const word = group && block.type === 'text' && /^\*\*(.+?)\*\*/.exec(block.text)?.[1];
    if (!word) return block;
    words.push({ word, group });
    return { ...block, type: 'word' };
  });
  return [...blocks, ...parse(indexOf(words))];
}

const collator = new Intl.Collator('de');

function indexOf(words) {
  const letters = new Map();
  for (const { word, group } of words.sort((a, b) => collator.compare(a.word, b.word))) {
    // NFD splits an umlaut into its base letter and a mark, so "Ähre" is filed under A, next to
    // its neighbours in the German sort order.
    const letter = word[0].normalize('NFD')[0].toUpperCase();
    letters.set(letter, [...(letters.get(letter) ?? []), `${word} ${group}`]);
  }
  return [
    '# Register',
    ...[...letters].map(([letter, entries]) => `{source} **${letter}** ${entries.join(', ')}`),
  ].join('\n\n');
}
