/**
 * The sizes of the books and how each kind of block looks. Lengths across are in points; heights are in lines,
 * so that a page holds a whole number of them: `lines` of a form, or of a volume that wants its own.
 *
 * A style: `face`, `size` (of the form's text), `leading`, `before` and `after` in lines, `align`, `indent` in points,
 * `first` (indent of a paragraph's first line), `colour` ("ink", "accent", "faint"), `keep` (stays with what follows).
 */
const heading = { face: 'serif-bold', colour: 'accent', keep: true, align: 'start', isHeading: true, balanced: true };
const front = { face: 'serif', align: 'start', whole: true };

const bookStyles = {
  h1: { ...heading, size: 1.55, leading: 1.5, after: 1, newPage: true },
  h2: { ...heading, size: 1.12, leading: 1, before: 1, after: 0 },
  h3: { ...heading, size: 1, leading: 1, before: 1, after: 0 },
  text: { face: 'serif', first: 14 },
  item: { face: 'serif', indent: 17 },
  verse: { face: 'serif', before: 1, after: 1 },
  quote: { face: 'serif-italic', align: 'center', before: 1, after: 1, indent: 14, whole: true },
  formula: { face: 'serif', align: 'center', before: 0.5, after: 0.5, whole: true },
  note: { face: 'serif-italic', before: 0.5, after: 0.5 },
  lead: { face: 'serif-italic', size: 1.08, after: 1 },
  source: { face: 'serif', size: 0.86, leading: 0.9, before: 0.25 },
  columns: { face: 'serif', size: 0.8, leading: 0.75, indent: 8, before: 0.5, after: 0.5 },
  table: { face: 'sans', size: 0.82, leading: 0.85, before: 0.5, after: 0.5 },
  entry: { face: 'serif', size: 1, leading: 1 },
  part: { ...heading, size: 1.3, leading: 1.3, before: 1, after: 1, newPage: true },
  title: {
    ...front,
    balanced: true,
    face: 'serif-bold',
    size: 2.3,
    leading: 2,
    colour: 'accent',
    before: 0,
    after: 0.5,
  },
  subtitle: { ...front, balanced: true, size: 1.25, leading: 1.3, after: 1 },
  line: { ...front, size: 1, before: 0.5 },
  small: { ...front, size: 0.84, leading: 0.9, before: 0.5 },
};

/** Cut for a phone held upright: one thought a page. */
const pocket = {
  width: 255.1,
  height: 453.5,
  left: 22,
  right: 22,
  top: 34,
  body: 350,
  foot: 22,
  lines: 20,
  size: 10.4,
  styles: { ...bookStyles, entry: { face: 'serif', size: 0.66, leading: 0.5 } },
};

const a5 = {
  width: 419.5,
  height: 595.3,
  left: 35,
  right: 35,
  top: 42,
  body: 504,
  foot: 26,
  lines: 32,
  size: 11.4,
  most: 66,
  styles: { ...bookStyles, text: { face: 'serif', first: 16 } },
};

const caps = { face: 'sans-bold', align: 'start', whole: true, capitals: true, balanced: true };
const black = { ...caps, face: 'sans-black' };
const serif = { face: 'serif', whole: true };
/** Its pages are also pictures of 1400 × 1980 pixels. */
const magazine = {
  width: 420,
  height: 594,
  left: 36,
  right: 36,
  top: 62,
  body: 484,
  head: 34,
  foot: 27,
  lines: 30,
  size: 11.9,
  most: 60,
  styles: {
    heading: {
      ...serif,
      balanced: true,
      face: 'serif-bold',
      size: 2.1,
      leading: 1.75,
      after: 0.9,
      colour: 'accent',
      keep: true,
    },
    text: { ...serif, after: 0.45 },
    large: { ...serif, size: 1.1, leading: 1.12, after: 0.6 },
    start: { ...serif, size: 1.1, leading: 1.12, keep: true },
    more: { ...serif, size: 1.1, leading: 1.12, indent: 24, after: 0.6 },
    item: { ...serif, indent: 22, after: 0.45 },
    small: { ...serif, size: 0.92, leading: 0.95, after: 0.6 },
    address: { ...serif, face: 'sans', size: 0.86, before: 0.1 },
    source: { ...serif, face: 'sans', size: 0.86, after: 0.6 },
    lead: { ...serif, size: 1.3, leading: 1.4, after: 0.9 },
    chapter: { ...caps, size: 0.76, leading: 0.95, colour: 'accent', before: 0.45, keep: true },
    entry: { ...serif, size: 0.88, leading: 0.79, indent: 22 },
    speech: { ...black, size: 2.6, leading: 2.1, colour: 'accent', before: 1.5, after: 1.6 },
    principle: { ...black, size: 1.5, leading: 1.5, colour: 'accent', before: 1.6, keep: true },
    view: { ...caps, size: 0.84, leading: 1.1, colour: 'accent', before: 0.7, keep: true },
    prompt: { ...serif, face: 'serif-italic', size: 1.05, before: 0.9 },
    number: { ...black, size: 8, leading: 7, colour: 'accent' },
    topic: { ...black, size: 2.5, leading: 2, after: 0.9 },
    rubric: { ...caps, size: 0.76, colour: 'accent', before: 0.6 },
    thesis: { ...caps, size: 1.08, leading: 1.14, colour: 'accent', before: 0.6, after: 0.9 },
    label: { ...caps, size: 0.7, leading: 0.95, colour: 'faint', keep: true },
    question: { ...serif, balanced: true, face: 'serif-italic', size: 1.06, leading: 1.1 },
  },
};

export const FORMS = { pocket, a5, magazine };
