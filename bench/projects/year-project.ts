/*
 * Plays through the 365 days before `today` and writes entries into one draft, each dated back to
 * its day. A single `Chance` decides on kinds, texts and dates, while new projects and works turn
 * up at fixed intervals. Tasks have to be completed before `dateBack` runs, since it moves
 * completion times only where they exist. The finished board goes to `livedProject` as its
 * starting point.
 */
import { addDays, localTime, utcText } from '../../src/base/dates';
import { createBoard } from '../../src/model/board/create';
import type { BoardDocument } from '../../src/model/board/types';
import { type Draft, editRoot } from '../../src/model/edit/edit-root';
import { updateRecord } from '../../src/model/edit/update-record';
import { addEditorElement } from '../../src/model/editor/editor-element';
import { changeStatus } from '../../src/model/element/done';
import { planForDay } from '../../src/model/order-table/day-plan';
import type { ElementRef } from '../../src/model/records/element-ref';
import { createInOrder } from '../../src/model/standard-orders/standard-elements';
import { Chance } from '../../src/testing/random-project';
import { livedProject } from './lived-project';

/**
 * At ten entries a day this makes 3,650, to which the loop adds 13 projects and 41 works.
 */
const DAYS = 365;
/** Leaves a little room for what a page adds: a project holds 4,000 elements. */
const ENTRIES_A_DAY = 10;

/** What the person writes down again and again. */
const WORDS = {
  de: {
    tasks: [
      ...['Strom bezahlen', 'Zahnarzt anrufen', 'Einkaufen', 'Brief an Tante Ruth', 'Altglas wegbringen'],
      ...['Fahrrad flicken', 'Kuchen für Samstag', 'Bücher zurückgeben', 'Geschenk für Lisa', 'Fenster putzen'],
    ],
    events: ['Zahnarzt', 'Elternabend', 'Chor', 'Flohmarkt', 'Impfung', 'Kino mit Jonas', 'Besuch von Tante Ruth'],
    notes: [
      'Rezept Kürbissuppe',
      'Ideen für den Garten',
      'Zitat',
      'Gespräch mit Jonas',
      'Traum',
      'Neue Nummer: Zahnarzt',
    ],
    expenses: ['Bäckerei', 'Strom', 'Miete', 'Wochenmarkt', 'Kino'],
    projects: ['Garten', 'Küche', 'Urlaub', 'Verein'],
    works: ['Tagebuch', 'Kochbuch', 'Geschichten vom Kanal', 'Reise'],
    tags: ['Familie', 'Garten', 'Arbeit', 'Geld', 'Schule', 'Küche', 'Reise'],
  },
  ar: {
    tasks: [
      ...['دفع فاتورة الكهرباء', 'الاتصال بطبيب الأسنان', 'التسوق', 'رسالة إلى العمة', 'إعادة الكتب'],
      ...['تصليح الدراجة', 'كعكة ليوم السبت', 'هدية لمريم', 'تنظيف النوافذ'],
    ],
    events: ['طبيب الأسنان', 'اجتماع الأهل', 'الجوقة', 'السوق', 'تطعيم', 'سينما مع يونس'],
    notes: ['وصفة شوربة العدس', 'أفكار للحديقة', 'اقتباس', 'حديث مع يونس', 'حلم'],
    expenses: ['المخبز', 'الكهرباء', 'الإيجار', 'السوق', 'السينما'],
    projects: ['الحديقة', 'المطبخ', 'العطلة', 'النادي'],
    works: ['يوميات', 'كتاب الطبخ', 'حكايات القناة', 'رحلة'],
    tags: ['العائلة', 'الحديقة', 'العمل', 'المال', 'المدرسة', 'المطبخ', 'السفر'],
  },
} as const;

/**
 * The lists of either language, so `writeDown` needs no case for them.
 */
type Words = (typeof WORDS)[keyof typeof WORDS];

interface Habits {
  language?: keyof typeof WORDS;
  /** How many of ten tasks the person never does. With 0, nothing is overdue but what the last weeks have left. */
  undone?: number;
}

/**
 * What `livedProject` holds, after a whole year in which the person has written ten things a day. `today` is a day as
 * "2026-12-29".
 */
export function yearProject(today: string, { language = 'de', undone = 3 }: Habits = {}): BoardDocument {
  const chance = new Chance(7);
  const words = WORDS[language];
  const { root } = editRoot({ ...createBoard('Ein Jahr'), id: 'year' }, (draft) => {
    for (let at = 0; at < DAYS; at++) {
      // Runs from 365 days ago up to yesterday; the loop writes nothing for `today` itself.
      const day = addDays(today, at - DAYS);
      if (at % 30 === 0) dateBack(draft, createInOrder(draft, 'projects', { text: chance.pick(words.projects) }), day);
      // Only multiples of 9 get here, so the number is whole: 18 gives work 3. It also keeps
      // titles apart when the same word is picked twice.
      if (at % 9 === 0) dateBack(draft, writeWork(draft, `${chance.pick(words.works)} ${at / 9 + 1}`), day);
      for (let entry = 0; entry < ENTRIES_A_DAY; entry++) {
        dateBack(draft, writeDown(draft, chance, words, day, undone), day);
      }
    }
  });
  // Adds its own fixed texts, whatever `language` was chosen.
  return livedProject(today, root);
}

function writeDown(draft: Draft, chance: Chance, words: Words, day: string, undone: number): ElementRef {
  // Counts from the day of writing, so entries from the last weeks can point beyond `today`.
  const within = (days: number) => addDays(day, chance.below(days));
  // One draw out of a hundred picks the kind: 28 tasks, 14 events, 18 expenses, 20 thoughts and 20
  // tagged notes. The branches rely on being tested in rising order.
  const kind = chance.below(100);
  if (kind < 28) {
    const task = planForDay(draft, 'task', chance.pick(words.tasks), '', chance.below(10) < 7 ? within(10) : '', '');
    // With `undone` at 3, draws from 3 to 9 finish the task; at 10 none would be finished.
    if (chance.below(10) >= undone) changeStatus(draft, task, 'done');
    return task;
  }
  if (kind < 42) {
    const clock = chance.pick(['09:00', '14:30', '18:00']);
    return planForDay(draft, 'event', chance.pick(words.events), '', within(30), clock);
  }
  if (kind < 60) {
    // Counted in cents and starting at 1, so an expense is never 0: the range is 0.01 to 90.00.
    const amount = (1 + chance.below(9000)) / 100;
    const finance = { amount, currency: 'EUR', direction: 'expense', paid: true } as const;
    return createInOrder(draft, 'finance', { text: chance.pick(words.expenses), start: day, record: { finance } });
  }
  if (kind < 80) return planForDay(draft, 'thought', chance.pick(words.notes), '', kind < 70 ? day : '', '');
  const note = createInOrder(draft, 'notes', { text: chance.pick(words.notes) });
  draft.adjustNode(note, { tags: chance.pick(words.tags) });
  return note;
}

function writeWork(draft: Draft, title: string): ElementRef {
  return addEditorElement(draft, { title, parent: null, isFolder: true });
}

/** As if the element had been written on that day. */
function dateBack(draft: Draft, ref: ElementRef, day: string): void {
  // Noon keeps its distance from midnight: two hours ahead of UTC it becomes 10:00 on the same
  // date.
  const time = utcText(localTime(day, '12:00'));
  const known = draft.standardRecords.get(ref);
  // An element that was not completed stays so; a finished one gets the invented time instead of
  // the moment this code ran.
  const lastCompletedAt = known?.lastCompletedAt && time;
  draft.standardRecords.set(ref, { ...known, createdAt: time, updatedAt: time, lastCompletedAt });
  // A completion can also stand in the element's record, and both places have to name the same
  // time.
  if (draft.record(ref).completedAt) updateRecord(draft, ref, { completedAt: time });
}
