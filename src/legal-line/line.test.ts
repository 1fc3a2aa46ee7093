/*
 * Checks the legal line without a page: which stations a case passes through, how duties, roles,
 * corrections and documents stand there, how pointer events become gestures, and where the way
 * back leads. State is built by running the same transitions that the page uses, starting from
 * START. Gestures are replayed with explicit times, so nothing has to wait for a real timer.
 */
import { expect, it } from 'vitest';
import { ANDROID_ASSET_ORIGIN } from '../content/settings';
import { backLink } from './back-link';
import { type GestureEvent, NO_GESTURE, stepGesture } from './gestures';
import { knowledge, lawUrl } from './law-knowledge';
import { getFrames, type LineFrame, type Route, type Scenario } from './sale-cases';
import { act, changeScenario, type LineState, moveTo, roleFor, START, shownCorrection } from './state';

/**
 * Both court routes share these six stations. They part only after the notice, into title and
 * enforcement or objection and dispute.
 */
const COURT = 'offer contract due effect application notice';

// The last row pairs a defect with a court route and still expects the ordinary ending, because a
// route other than "resolution" counts only in the payment case.
it.each<[Scenario, Route, string]>([
  ['payment', 'resolution', 'offer contract due effect resolution end'],
  ['payment', 'enforcement', `${COURT} title enforcement`],
  ['payment', 'dispute', `${COURT} objection dispute`],
  ['defect', 'dispute', 'offer contract due effect resolution end'],
])('the case "%s" on the route "%s"', (scenario, route, expected) => {
  expect(
    getFrames(scenario, route)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(expected);
});

it('tells at each station how all duties stand, in the order in which they appeared', () => {
  // Flattens the entries into one string, so the order of the duties is compared along with their
  // statuses. The offer has no duties and gives undefined.
  const statuses = (scenario: Scenario, route: Route = 'resolution') =>
    getFrames(scenario, route).map(({ duties }) => duties && Object.entries(duties).flat().join(' '));
  const agreed = 'payment Vereinbart delivery Vereinbart';
  const done = 'payment Erfüllt delivery Erfüllt';
  expect(statuses('delivery')).toEqual([
    undefined,
    agreed,
    'payment Fällig delivery Fällig',
    'payment Ausgeblieben delivery Zurückgehalten',
    done,
    done,
  ]);
  // Cuts out the stations due, effect and resolution. The repair arises only with the defect, so
  // it comes third.
  expect(statuses('defect').slice(2, 5)).toEqual([
    'payment Erfüllt delivery Übergeben',
    'payment Erfüllt delivery Mangelhaft repair Verlangt',
    'payment Erfüllt delivery Nachgebessert repair Erfüllt',
  ]);
  // The set folds the effect and the four court stations into one value, which proves that the
  // statuses stay unchanged through the whole procedure.
  expect(new Set(statuses('payment', 'dispute').slice(3))).toEqual(new Set(['payment Ausgeblieben delivery Erfüllt']));
});

it('cites only sections that the portal can have', () => {
  // Skips the title and the description of each panel; what remains are references whose second
  // element is the section number.
  const cited = getFrames('payment', 'dispute').flatMap(({ rule, change }) => [
    ...rule.slice(2),
    ...(change?.slice(2) ?? []),
  ]) as [string, string][];
  const listed = knowledge.flatMap(([, , entries]) => entries.flatMap(([, sections]) => sections));
  for (const section of [...cited.map(([, number]) => number), ...listed]) expect(section).toMatch(/^\d+[a-z]?$/);
  expect(new URL(lawUrl('BGB', '475d')).pathname).toBe('/bgb/__475d.html');
});

/** The state after so many steps on, and what was done there. */
function at(scenario: Scenario, index: number, ...actions: [string, string][]): [LineState, LineFrame] {
  // The scenario is set before the move, and the actions run last. The frame is looked up from the
  // resulting state, because an action may have changed the route.
  const { state } = moveTo(changeScenario(START, scenario).state, index);
  const acted = actions.reduce((before, [name, value]) => act(before, name, value).state, state);
  return [acted, getFrames(acted.scenario, acted.route)[acted.index]!];
}

it('keeps the roles of a marked disturbance on the way to court', () => {
  const [marked, effect] = at('payment', 3, ['mark', 'payment'], ['route', 'enforcement']);
  expect([roleFor(marked, 'seller', effect), roleFor(marked, 'buyer', effect)]).toEqual(['Gläubiger', 'Schuldner']);
  // Skips the four stations shared with the ordinary route. The rest carry no disturbance of their
  // own; getFrames gives them that of the payment.
  for (const frame of getFrames('payment', 'enforcement').slice(4)) {
    expect(roleFor(marked, 'seller', frame)).toBe('Gläubiger');
  }
  // The mark is still set here, but the resolution station names no disturbed duty, so nobody has
  // a role.
  expect(roleFor(marked, 'seller', getFrames('payment', 'resolution')[4]!)).toBe('');
  const [defect, brake] = at('defect', 3, ['mark', 'repair']);
  expect(roleFor(defect, 'buyer', brake)).toBe('Gläubiger');
  expect(at('payment', 2, ['mark', 'payment'])[0].marked).toBe(false);
});

it.each<[string, ReturnType<typeof at>, string | undefined]>([
  ['the disturbed duty', at('payment', 3, ['duty', 'payment']), 'Tilgung durch Zahlung'],
  ['a fulfilled one', at('payment', 3, ['duty', 'delivery']), 'Leistung erfüllt'],
  ['a repaired one', at('defect', 4, ['duty', 'delivery']), 'Leistung erfüllt'],
  ['one that is due', at('delivery', 2, ['duty', 'delivery']), 'Übergabe und Übereignung'],
  ['none, where nothing is to be corrected', at('defect', 4), undefined],
  ['none, after it was opened twice', at('defect', 4, ['duty', 'repair'], ['duty', 'repair']), undefined],
])('the correction of %s', (_name, [state, frame], title) => {
  expect(shownCorrection(state, frame)?.[0]).toBe(title);
});

it('keeps attached documents for each scenario', () => {
  // The value is empty because the button for documents carries none; the document follows from
  // the station.
  const [attached] = at('defect', 4, ['evidence', '']);
  const [...names] = changeScenario(attached, 'delivery').state.evidence;
  expect(names).toEqual(['defect:Reparaturnachweis']);
  expect(act(attached, 'evidence', '')).toMatchObject({ announcement: 'Reparaturnachweis entfernt.' });
});

/**
 * Feeds the events through the reducer one after another, each at its own time, and keeps only the
 * effects that matter to the rows below.
 */
function gesture(...events: (GestureEvent & { at: number })[]) {
  let state = NO_GESTURE;
  return events.flatMap((event) => {
    const [next, effects] = stepGesture(state, event, event.at);
    state = next;
    return effects.map(({ type }) => type).filter((type) => !['stop', 'settle', 'wait', 'drag'].includes(type));
  });
}

const down = { type: 'down', pointer: 1, x: 0, y: 0, duty: 'payment', plain: true, at: 0 } as const;
/**
 * Lifts the pointer at 600, after the hold falls due at 480. A row without the due event therefore
 * shows what the movement alone does.
 */
const up = (x: number, y = 0) => ({ type: 'up', pointer: 1, x, y, at: 600 }) as const;
const due = { type: 'due', at: 480 } as const;
const click = (at: number, byKey = false) => ({ type: 'click', byKey, at }) as const;

// A swipe of 42 across and 28 down counts, while 41 across is too short and 60 by 45 too slanting.
// Swallowing concerns the click that follows a gesture: a new press ends it, and a click made by
// key is let through.
it.each<[string, ReturnType<typeof gesture>, string[]]>([
  ['a swipe', gesture(down, up(-42, 28), click(610)), ['step', 'swallow']],
  ['too short a swipe', gesture(down, up(-41), click(610)), []],
  ['a slanting movement', gesture(down, up(60, 45)), []],
  ['a hold', gesture(down, due, up(0), click(610)), ['hold', 'swallow']],
  ['a hold that moved', gesture(down, { type: 'move', pointer: 1, x: 0, y: 13, at: 100 }, due), []],
  [
    'a hold that the browser took over',
    gesture(down, due, { type: 'cancel', at: 500 }, click(510)),
    ['hold', 'swallow'],
  ],
  ['the next tap', gesture(down, due, up(0), { ...down, at: 700 }, { ...up(0), at: 750 }, click(760)), ['hold']],
  ['a key after a swipe', gesture(down, up(-80), click(610, true)), ['step']],
])('%s', (_name, done, expected) => {
  expect(done).toEqual(expected);
});

// An ordinary web origin yields no address, so the link keeps its own. The other two origins need
// a file path.
it.each([
  ['https://korvo.example', 'https:', undefined, false],
  [ANDROID_ASSET_ORIGIN, 'https:', '../../index.html', true],
  ['null', 'file:', '../../plexa-map.html', true],
])('on %s the way back is known', (origin, protocol, address, openedFromWork) => {
  expect(backLink({ origin, protocol, search: '?from=work' })).toEqual({ address, openedFromWork });
});
