import { expect, test } from 'vitest';
import {
  checkFieldLength,
  cleanTagList,
  cutText,
  fillText,
  foldText,
  freeName,
  hashtags,
  isolateParts,
  isVisible,
  joinLines,
  joinNames,
  paragraphsOf,
  shownHashtags,
  significantWords,
  tagSlug,
} from './text';

test('cutting keeps characters whole that consist of several signs', () => {
  expect([cutText('ab🌱', 4), cutText('ab🌱', 3), cutText('ab🌱', 2)]).toEqual(['ab🌱', 'ab', 'ab']);
  for (const whole of ['👨‍👩‍👧', '👍🏽', '🇩🇪', 'e\u0301']) {
    for (let limit = 2; limit < 2 + whole.length; limit++) expect(cutText(`ab${whole}`, limit)).toBe('ab');
  }
  // One character that is longer than the limit
  expect(cutText(`a${'\u0301'.repeat(200)}`, 120)).toHaveLength(120);
  expect(() => encodeURIComponent(cutText('🌱🌱🌱', 3))).not.toThrow();
});

test('paragraphs out of office programs are told from verses, lists and letters, which keep their lines', () => {
  const [first, second] = ['Am Morgen ging sie zum Hafen. '.repeat(5).trim(), 'Niemand sah auf. '.repeat(9).trim()];
  const poem = 'Der Mond ist aufgegangen,\nDie goldnen Sternlein prangen\n\nAm Himmel hell und klar;';
  expect(paragraphsOf(`\n${first}\n${second}\n»Ja«, sagte er.\n»Nein.«\n${first}\n`)).toEqual([
    first,
    second,
    '»Ja«, sagte er.\n»Nein.«',
    first,
  ]);
  expect(paragraphsOf(`${first}\n \n\n${second}\nBrot\nMilch`)).toEqual([first, second, 'Brot\nMilch']);
  expect(paragraphsOf(poem)).toEqual(poem.split('\n\n'));
  for (const [one, two, three] of ['1. 2. 3.', '١. ٢. ٣.', 'a) b) c)', '- - -'].map((marks) => marks.split(' '))) {
    const steps = `${one} Wasser kochen.\n${two} ${first}\n${three} Salzen.`;
    expect(paragraphsOf(steps)).toEqual([steps]);
  }
});

test('invisible letters show nothing, whatever their kind', () => {
  expect(['a', 'ب', '字', '🌱', '1', '–'].map(isVisible)).not.toContain(false);
  expect(
    ['', ' \n', '\u200b\u2060', '\u3164', '\u115f\uffa0', '\u2800', '\u00ad', '\u0301', '\0'].map(isVisible),
  ).not.toContain(true);
});

test.each([
  ['Straße', 'strasse'],
  ['Äpfel', 'apfel'],
  ['İzmir', 'izmir'],
  ['ﬁn', 'fin'],
])('%s folds to %s', (text, folded) => {
  expect(foldText(text)).toBe(folded);
});

test.each([
  ['#Zeit offen', 'zeit-offen'],
  ['  Straße & Weg!! ', 'strasse-weg'],
  ['###', ''],
  ['وقت مفتوح', 'وقت-مفتوح'],
  [`${'a'.repeat(99)} b`, 'a'.repeat(99)],
  ['𝔸'.repeat(60), 'a'.repeat(60)],
  [`a${'𐐷'.repeat(60)}`, `a${'𐐷'.repeat(49)}`],
])('the tag of "%s" is "%s", and stays the same when tagged again', (text, slug) => {
  expect(tagSlug(text)).toBe(slug);
  expect(tagSlug(slug)).toBe(slug);
});

test('fields of stored data are texts or numbers, and are never cut', () => {
  expect([checkFieldLength('a'), checkFieldLength(7), checkFieldLength(null), checkFieldLength(['a'])]).toEqual([
    'a',
    '7',
    '',
    '',
  ]);
  expect(() => checkFieldLength('abc', 2)).toThrow('Zeichenbegrenzung');
});

test('tags from outside are trimmed, filtered, deduplicated and limited', () => {
  expect(cleanTagList([' natur ', 'natur', '', '  ', 5, 'x'.repeat(81), `${'y'.repeat(79)}  `])).toEqual(['natur']);
  expect(cleanTagList(['video', 'Video', 'podcast'], ['video'])).toEqual(['video']);
  expect(cleanTagList(Array.from({ length: 40 }, (_, i) => `tag ${i}`))).toHaveLength(32);
  expect(cleanTagList('natur')).toEqual([]);
});

test('texts are compared by their words of three letters or more, in any script', () => {
  expect([...significantWords('Die Ordnung der Dinge, 2026! In الحديقة')]).toEqual([
    'die',
    'ordnung',
    'der',
    'dinge',
    '2026',
    'الحديقة',
  ]);
  expect(significantWords('so ist es').size).toBe(1);
  expect(significantWords('im A').size).toBe(0);
});

test.each([
  ['Garten', ['Küche'], 'Garten'],
  ['Garten', ['Garten', 'Garten 2'], 'Garten 3'],
  ['Garten 2', ['Garten', 'Garten 2'], 'Garten 3'],
  ['Urlaub 2026', ['Urlaub 2026'], 'Urlaub 2026 2'],
  ['x'.repeat(120), ['x'.repeat(120)], `${'x'.repeat(110)} 2`],
])('"%s" beside %j gets the free name "%s"', (name, taken, free) => {
  expect(freeName(name, taken)).toBe(free);
});

test('names keep their places in a sentence of another script', () => {
  expect(fillText('{name} liegt in {folder}', { name: 'Brot (2)', folder: 'Küche' })).toBe('Brot (2) liegt in Küche');
  expect(fillText('{name} liegt hier', { name: 'خبز (2)' })).toBe('\u2068خبز (2)\u2069 liegt hier');
  expect(fillText('{name} هنا', { name: 'Brot (2)' })).toBe('\u2068Brot (2)\u2069 هنا');
  // Several names follow the sentence: one after the other, from its side.
  const names = joinNames(['خبز', 'Milch'], '، ');
  expect(fillText('أُزيل · {name}', { name: names })).toBe('أُزيل · \u2068خبز\u2069، \u2068Milch\u2069');
  expect(joinLines('Mehl!\n\nماء!')).toBe('\u2068Mehl!\u2069 \u2068ماء!\u2069');
  expect(isolateParts('خبز · 2 Elemente')).toBe('\u2068خبز\u2069 · \u20682 Elemente\u2069');
});

test('each tag begins with one hash sign', () => {
  expect(hashtags('garten ,  erste Hilfe,, #rot')).toBe('#garten #erste Hilfe #rot');
  expect([shownHashtags('language:de'), shownHashtags('rot language:de')]).toEqual(['', '#rot']);
});
