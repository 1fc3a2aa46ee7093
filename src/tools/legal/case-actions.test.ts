/*
 * Checks the transitions of the legal case map and the gesture steps of its timeline. Both are
 * plain functions from a state to a next state, so the tests chain calls and compare results
 * without rendering anything. The cases grow from one another: a sale, a formed contract, then the
 * stage of duties. Gestures are played through `swipe`, which collects the effects of a whole
 * sequence of events.
 */
import { expect, it } from 'vitest';
import * as action from './case-actions';
import { DEFAULT_LEGAL_ORDER, type LegalOrderState } from './legal-case';
import { NO_TIMELINE_SWIPE, stepTimelineSwipe, type TimelineEffect, type TimelineEvent } from './timeline-swipe';

const SALE: LegalOrderState = { ...DEFAULT_LEGAL_ORDER, relationship: 'purchase' };
const FORMED: LegalOrderState = { ...SALE, offer: true, acceptance: true };
const OWED: LegalOrderState = { ...FORMED, stage: 'duties' };
const open = (legalCase: LegalOrderState) => action.openedMap(legalCase);

it('shows duties only when there is a contract', () => {
  // An offer without an acceptance is no contract, so the stage stays and the notice appears. The
  // acceptance then completes the contract and takes the notice away.
  const early = action.goToStage(open({ ...SALE, offer: true }), 'duties');
  expect(early).toMatchObject({ needsContract: true, legalCase: { stage: 'contract' } });
  expect(action.declare(early, 'acceptance')).toMatchObject({ needsContract: false, legalCase: FORMED });
  // An open tray is set by hand to show that a successful change of stage closes it.
  const formed = { ...open(FORMED), tray: 'relationship' as const };
  expect(action.goToStage(formed, 'duties')).toMatchObject({ tray: null, legalCase: { stage: 'duties' } });
  const none = open(DEFAULT_LEGAL_ORDER);
  // Without a purchase there are no stages to move between. `toBe` demands the same object, so a
  // refused step must not copy the map.
  expect(action.goToStage(none, 'duties')).toBe(none);
});

it('begins anew with another party, and keeps the relationship that the new one can have', () => {
  const owed = action.toggleDutyMark(open(OWED), 'payment');
  const withState = action.setParty(owed, 'seller', { type: 'state' });
  // A state can still be a seller in a purchase, so the relationship survives, while offer,
  // acceptance, stage and selected duty start over.
  expect(withState).toMatchObject({ duty: null, legalCase: { ...SALE, parties: { seller: { type: 'state' } } } });
  // Choosing the type and key already set is no change: the case must be the same object, with its
  // contract intact.
  expect(action.setParty(owed, 'seller', { type: 'person' }).legalCase).toBe(owed.legalCase);

  const act = action.chooseRelationship(withState, 'administrative-act');
  expect(act).toMatchObject({ tray: 'relationship', legalCase: { relationship: 'administrative-act' } });
  // A person as seller cannot have the relationship `administrative-act`, so it falls back to
  // null.
  expect(action.setParty(act, 'seller', { type: 'person', key: 'a' }).legalCase.relationship).toBeNull();
  expect(action.chooseRelationship(act, 'purchase').tray).toBeNull();
});

it('takes a performance back to where the duty was', () => {
  // Reads the stored view directly; it may not exist before the first change, hence the optional
  // access.
  const status = ({ legalCase }: action.CaseMapState) => legalCase.views.payment?.status;
  const marked = action.toggleDutyMark(open(OWED), 'payment');
  const paid = action.toggleDutyFulfilled(marked, 'payment');
  const paidInTime = action.toggleDutyFulfilled(open(OWED), 'payment');
  expect([marked, paid, paidInTime].map(status)).toEqual(['missing', 'fulfilled', 'fulfilled']);
  // Undoing a performance depends on what came before it: a duty marked as missing returns to
  // missing, one paid while open returns to open.
  expect(status(action.toggleDutyFulfilled(paid, 'payment'))).toBe('missing');
  expect(status(action.toggleDutyFulfilled(paidInTime, 'payment'))).toBe('open');
  expect(status(action.toggleDutyMark(marked, 'payment'))).toBe('open');
});

/**
 * Plays one press from the origin through the given points, lifts at the last of them and ends
 * with the click that follows. At least one point is needed, since the last one is read without a
 * check. Effects of type `settle` are left out, so the expected lists do not mention them.
 */
function swipe(stage: 'contract' | 'duties', ...way: [x: number, y: number][]): TimelineEffect[] {
  const [last] = way.slice(-1);
  const events: TimelineEvent[] = [
    { type: 'down', pointer: 1, x: 0, y: 0, plain: true },
    ...way.map(([x, y]): TimelineEvent => ({ type: 'move', pointer: 1, x, y })),
    { type: 'up', pointer: 1, x: last![0], y: last![1] },
    { type: 'click', byKey: false },
  ];
  let state = NO_TIMELINE_SWIPE;
  return events.flatMap((event) => {
    // The state is carried from event to event, because what a move or a click does depends on the
    // press before it.
    const [next, effects] = stepTimelineSwipe(state, event, stage);
    state = next;
    return effects.filter(({ type }) => type !== 'settle');
  });
}

const CAPTURE = { type: 'capture', pointer: 1 };
const SWALLOW = { type: 'swallow' };

// The gestures run while this table is built, before the tests themselves. A drag of -10 shifts by
// -8, which is 0.8 of the way, and one of -37 still goes nowhere. To the right there is no stage
// before `contract`, so 50 shifts by just 11 and the stage stays `contract`.
it.each<[string, ReturnType<typeof swipe>, object[]]>([
  ['a tremble', swipe('contract', [-7, 0]), []],
  ['a movement down', swipe('contract', [-20, 16]), []],
  ['a short drag', swipe('contract', [-37, 0]), [CAPTURE, { type: 'shift', x: -37 * 0.8 }, SWALLOW]],
  [
    'a swipe on',
    swipe('contract', [-10, 0], [-200, 0]),
    [CAPTURE, { type: 'shift', x: -8 }, { type: 'shift', x: -104 }, { type: 'go', stage: 'duties' }, SWALLOW],
  ],
  [
    'a swipe the other way',
    swipe('contract', [50, 0]),
    [CAPTURE, { type: 'shift', x: 11 }, { type: 'go', stage: 'contract' }, SWALLOW],
  ],
])('on the timeline, %s', (_name, effects, expected) => {
  expect(effects).toEqual(expected);
});

it('lets keys through after a drag', () => {
  // The state after a drag, when the next pointer click is to be swallowed. A click made by key
  // has no effects and leaves this state as the same content, so the keyboard keeps working.
  const dragged = { press: null, swallowsClick: true };
  expect(stepTimelineSwipe(dragged, { type: 'click', byKey: true }, 'contract')).toEqual([dragged, []]);
});
