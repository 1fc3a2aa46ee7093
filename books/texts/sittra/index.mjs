/** Puts the issue together: what stands before the weeks, four weeks of seven topics, and the end. */
const WEEKS = [
  { picture: 'waiting', deep: '#7d4322', shade: '#955f3d', bright: '#f0b96c', pale: '#fdf6e9' },
  { picture: 'sharing', deep: '#1f4c57', shade: '#3d6873', bright: '#e6b45f', pale: '#f2f6f3' },
  { picture: 'talking', deep: '#5d3049', shade: '#7a4f67', bright: '#f0b8a0', pale: '#fbf3f2' },
  { picture: 'rows', deep: '#355a2d', shade: '#54784b', bright: '#ecd27c', pale: '#f5f7ea' },
];
const PAPER = { ground: '#fdf8ec', accent: '#9c3626', ink: '#2b2320', faint: '#7c6f66' };
const CREAM = '#fbf3e0';

const two = (number) => String(number).padStart(2, '0');

export function compose({ parts }) {
  const [front, ...rest] = parts;
  // Taking the end off `rest` leaves only the weeks for the next step. Each finds its colours in
  // WEEKS by its place, so there can be no more than four.
  const end = rest.pop();
  const weeks = rest.map(readWeek);
  // The page numbers are computed, not measured. They hold only while each week fills 16 pages:
  // picture, chapter title and two for each of seven topics. The second topic of week 3 has index
  // 2 and topic 1, so its marker is 16 and its page 40 + 2 + 2 = 44.
  const contents = weeks.flatMap((week, index) => [
    { ...week.title, type: 'chapter', text: `${two(index + 1)} / ${week.title.text}` },
    ...week.topics.map(({ title }, topic) => ({
      ...title,
      type: 'entry',
      marker: two(index * 7 + topic + 1),
      tail: String(firstPage(index) + 2 + topic * 2),
    })),
  ]);
  // The cover and the back only borrow the remaining fields of the first and the last block; those
  // blocks are still set in their own place as well.
  return [
    cover(front[0]),
    ...front.flatMap((block) =>
      block.command === 'contents'
        ? [
            onPaper({ ...block, command: 'page', argument: 'INHALT' }),
            heading(block, '28 Themen. Eines am Tag.'),
            ...contents,
          ]
        : [onPaper(block)],
    ),
    ...weeks.flatMap(weekPages),
    ...end.map(onPaper),
    back(end.at(-1)),
  ];
}

const onPaper = (block) => (block.command === 'page' ? { ...block, look: { colours: PAPER } } : block);
const heading = (place, text) => ({ ...place, type: 'heading', text });

/** The page with the week's picture. */
const firstPage = (week) => 8 + week * 16;

/** A chapter: its title, an introduction and its topics. */
function readWeek([title, introduction, ...blocks]) {
  // The first block after the introduction must be an h2, because a block that comes earlier has
  // no topic to go into.
  const topics = [];
  for (const block of blocks) {
    if (block.type === 'h2') topics.push({ title: block, blocks: [] });
    else topics.at(-1).blocks.push(block);
  }
  return { title, introduction, topics };
}

function weekPages({ title, introduction, topics }, index) {
  const week = WEEKS[index];
  const dark = { ground: week.deep, ink: CREAM, accent: week.bright, faint: week.bright };
  const light = { ground: week.pale, ink: PAPER.ink, accent: week.deep, faint: PAPER.faint };
  // `place` is spread first, so the new block keeps its other fields, while type, command,
  // argument and look are replaced.
  const page = (place, argument, look) => ({ ...place, type: 'command', command: 'page', argument, look });
  const write = (type, text, place = title) => ({ ...place, type, text });
  // Topics are numbered through all weeks: week 3 has index 2 and starts at 15, so its rubric
  // reads "Themen 15 bis 21".
  const first = index * 7 + 1;
  return [
    page(title, '', picturePage(index, week)),
    page(title, 'KAPITEL', { colours: dark, low: true }),
    write('number', two(index + 1)),
    write('topic', title.text, { ...title, unlisted: true }),
    { ...introduction, type: 'lead' },
    write('rubric', `Themen ${two(first)} bis ${two(first + 6)}`),
    ...topics.flatMap(({ title: topic, blocks: [lead, ...essay] }, at) => {
      const number = two(first + at);
      // The last topic of each week looks at the reader.
      const rubric = at === 6 ? 'Selbstprüfung' : 'Alltag und Verantwortung';
      // Each topic opens two pages, as the contents count on. Its first block goes on the title
      // page and all others on the essay page, so a topic needs at least one block, and its essay
      // has to fit a single page.
      return [
        page(topic, `THEMA ${number} / ${title.text.toUpperCase()}`, {
          colours: dark,
          low: true,
          shapes: stones(at, week),
        }),
        write('number', number, topic),
        { ...topic, type: 'topic', entry: `${number} ${topic.text}` },
        lead,
        write('rubric', `Essay / ${rubric}`, topic),
        page(topic, `THEMA ${number} / ESSAY`, { colours: light }),
        ...essay.flatMap((block) =>
          block.type === 'question' ? [write('label', 'Frage an dich', block), block] : [block],
        ),
      ];
    }),
  ];
}

/** One stone for each day of the week; the day's own is lit. */
const STONE = 'M-1 0.02C-1.02 -0.32 -0.56 -0.5 0.06 -0.5S1.02 -0.3 1 0.04S0.5 0.5 -0.06 0.5S-0.98 0.34 -1 0.02Z';
/**
 * The centres run from x 58 to 58 + 6 * 50.6 = 361.6, and the sine moves them up to 24 above or
 * below y 140. The path reaches about 1 to either side, so a lit stone and its neighbour take 24 +
 * 19 = 43 of the 50.6 between them and don't touch.
 */
const stones = (today, { bright, shade }) =>
  Array.from({ length: 7 }, (_, day) => ({
    path: STONE,
    fill: day === today ? bright : shade,
    x: 58 + day * 50.6,
    y: 140 + Math.sin(day * 1.15 + 0.6) * 24,
    scale: day === today ? 24 : 19,
  }));

/** Words that belong to no paragraph stand where the picture leaves room. */
const onPicture = (rows) =>
  rows.flatMap((row) => {
    // One object is shared by all words of a row, so they can still be told from other rows after
    // flattening. It is set last, so a word may override colour and face but not this.
    const block = {};
    return row.map((word) => ({ colour: CREAM, face: 'sans-bold', ...word, block }));
  });

/**
 * The strip covers y 546 to 594, and the words at 574 stand on it. They are two rows, so they
 * count as separate texts although they share a line.
 */
const picturePage = (index, { picture, deep }) => ({
  picture: `books/pictures/${picture}.jpg`,
  bare: true,
  shapes: [{ path: 'M0 546H420V594H0Z', fill: deep }],
  words: onPicture([
    [{ text: `WOCHE ${index + 1} / SIEBEN THEMEN`, y: 574, size: 10 }],
    [{ text: 'SYMBOLISCHE ILLUSTRATION', y: 574, size: 7.4, align: 'end' }],
  ]),
});

const RED = '#b8402f';
const BROWN = '#5a3f2c';
const INK = '#33222e';

const cover = (place) => ({
  ...place,
  type: 'command',
  command: 'page',
  argument: '',
  look: {
    picture: 'books/pictures/cover.jpg',
    bare: true,
    words: onPicture([
      [
        { text: 'KORVO MIREL', y: 38, size: 10.5, colour: BROWN },
        { text: 'SITTRA', y: 108, size: 83, face: 'sans-black', colour: RED },
        { text: 'MONATSMAGAZIN', y: 38, size: 10.5, colour: BROWN, align: 'end' },
      ],
      [
        { text: 'SERIE 01', y: 134, size: 9.8, colour: BROWN },
        { text: 'AUSGABE 01', y: 134, size: 9.8, colour: BROWN, align: 'center', spaced: '     ' },
        { text: 'ERSTAUSGABE', y: 134, size: 9.8, colour: BROWN, align: 'end', spaced: '     ' },
      ],
      [
        { text: 'Wer bestimmt,', y: 169, size: 28, face: 'serif-bold', colour: INK },
        { text: 'was richtig ist?', y: 200, size: 28, face: 'serif-bold', colour: INK },
      ],
      [{ text: 'STEIN UND WEG', y: 577, size: 12.6 }],
      [{ text: '28 Themen, 4 Wochen, 1 Ausgabe', y: 577, size: 10.4, align: 'end', face: 'sans' }],
    ]),
  },
});

const back = (place) => ({
  ...place,
  type: 'command',
  command: 'page',
  argument: '',
  look: {
    picture: 'books/pictures/back.jpg',
    bare: true,
    words: onPicture([
      [
        { text: 'Und was', y: 92, size: 34, face: 'serif-bold', colour: INK },
        { text: 'meinst du?', y: 130, size: 34, face: 'serif-bold', colour: INK },
      ],
      [{ text: 'SITTRA', y: 577, size: 12.6 }],
      [{ text: 'https://korvo.example/sittra', y: 577, size: 10.4, align: 'end', face: 'sans' }],
    ]),
  },
});
