import { expect, it } from 'vitest';
import { type DutyViews, dutyStanding, legalDutyView, sanitizeLegalViews, updateDutyView } from './duties';
import { DEFAULT_LEGAL_ORDER, parseLegalOrderState } from './legal-case';
import { type PartyType, relationshipsFor } from './relationships';

const ALL = 'purchase administrative-act criminal-proceedings';
const OFFICE = 'purchase administrative-act';

it.each<[PartyType, PartyType, string]>([
  ['person', 'organisation', 'purchase'],
  ['state', 'person', ALL],
  ['person', 'state', ALL],
  ['state', 'organisation', OFFICE],
  ['organisation', 'state', OFFICE],
  ['state', 'state', 'purchase'],
])('between %s and %s there can be %s', (seller, buyer, expected) => {
  expect(relationshipsFor(seller, buyer).map(({ id }) => id)).toEqual(expected.split(' '));
});

const UNCHECKED = { defence: 'unchecked', delay: 'unchecked' } as const;
const OPEN = { status: 'open', evidence: [], ...UNCHECKED } as const;
const MISSING = { ...OPEN, status: 'missing' } as const;
const FULFILLED = { ...OPEN, status: 'fulfilled' } as const;
const WITHHELD = { defence: 'mayWithhold', delay: 'unchecked' } as const;

it.each<[string, DutyViews, Parameters<typeof updateDutyView>[2], object]>([
  [
    'remembers a withheld performance',
    { transfer: { ...MISSING, ...WITHHELD } },
    { status: 'fulfilled' },
    { ...FULFILLED, priorBurden: WITHHELD },
  ],
  [
    'forgets a defence that the counter duty has ended',
    { transfer: { ...MISSING, defence: 'mayWithhold', delay: 'confirmed' }, payment: FULFILLED },
    { status: 'fulfilled' },
    { ...FULFILLED, priorBurden: { defence: 'unchecked', delay: 'confirmed' } },
  ],
  ['remembers nothing of an open duty', { transfer: OPEN }, { status: 'fulfilled' }, FULFILLED],
  [
    'keeps what it remembers',
    { transfer: { ...FULFILLED, priorBurden: WITHHELD } },
    { evidence: ['a'] },
    { ...FULFILLED, evidence: ['a'], priorBurden: WITHHELD },
  ],
  ['starts over', { transfer: { ...FULFILLED, priorBurden: WITHHELD } }, { status: 'missing' }, MISSING],
  [
    'knows no delay of what may be withheld',
    { transfer: MISSING },
    { defence: 'mayWithhold', delay: 'confirmed' },
    { ...MISSING, ...WITHHELD },
  ],
  ['has no defence for an open duty', { transfer: OPEN }, { defence: 'mayWithhold' }, OPEN],
])('a changed duty %s', (_rule, views, patch, expected) => {
  expect(updateDutyView(views, 'transfer', patch).transfer).toEqual(expected);
});

it('gives no defence to the duty that stands alone', () => {
  const views = updateDutyView({}, 'acceptance', { status: 'missing', defence: 'mayWithhold', delay: 'confirmed' });
  expect(views.acceptance).toEqual({ ...MISSING, delay: 'confirmed' });
});

const REPAID = { ...FULFILLED, priorBurden: { defence: 'mustPerformFirst', delay: 'confirmed' } } as const;
const LATE = { ...MISSING, defence: 'mayWithhold', delay: 'confirmed' } as const;

it.each<[Parameters<typeof legalDutyView>[2], string, DutyViews, object]>([
  ['contract', 'anything', { payment: MISSING }, { status: 'open', burden: 'none' }],
  ['performance', 'a missing duty', { payment: MISSING }, { status: 'due', burden: 'none' }],
  ['performance', 'a duty that was missing', { payment: REPAID }, { status: 'due', burden: 'none' }],
  ['performance', 'a fulfilled duty', { payment: FULFILLED }, { status: 'fulfilled', burden: 'none' }],
  [
    'burden',
    'a duty that was missing',
    { payment: REPAID },
    { status: 'missing', burden: 'reported', historical: true, delay: 'confirmed', canReviewDelay: false },
  ],
  [
    'balance',
    'a duty that may be withheld',
    { payment: { ...MISSING, ...WITHHELD } },
    { burden: 'withheld', canReviewDefence: true, canReviewDelay: false },
  ],
  [
    'balance',
    'a defence that has outlived its condition',
    { payment: LATE, transfer: FULFILLED },
    { burden: 'reported', defence: 'unchecked', delay: 'confirmed', canReviewDefence: false, canReviewDelay: true },
  ],
  ['balance', 'a duty that was missing', { payment: REPAID }, { status: 'fulfilled', resolvedBurden: true }],
  [
    'balance',
    'a duty that was withheld',
    { payment: { ...FULFILLED, priorBurden: WITHHELD } },
    { status: 'fulfilled', resolvedBurden: false },
  ],
  ['balance', 'no entry', {}, { ...OPEN, burden: 'none', canReviewDefence: false, canReviewDelay: false }],
])('at the stage "%s" it reads %s', (stage, _entry, views, expected) => {
  expect(legalDutyView(views, 'payment', stage)).toMatchObject(expected);
});

it('names creditor and debtor of a missing duty only', () => {
  const views: DutyViews = { payment: MISSING, transfer: MISSING, acceptance: FULFILLED };
  expect(dutyStanding(views, 'payment')).toEqual({ creditor: 'seller', debtor: 'buyer' });
  expect(dutyStanding(views, 'transfer')).toEqual({ creditor: 'buyer', debtor: 'seller' });
  expect([dutyStanding(views, 'acceptance'), dutyStanding({}, 'payment'), dutyStanding(views, null)]).toEqual([
    null,
    null,
    null,
  ]);
});

it('cleans stored duties', () => {
  const [a, b] = ['["board","a"]', '["board","b"]'];
  const views = sanitizeLegalViews({
    transfer: { status: 'fulfilled', evidence: ['none', a, '[ "board", "a" ]', 7, b], priorBurden: LATE },
    payment: { status: 'missing', defence: 'mayWithhold', delay: 'late' },
    acceptance: { status: 'lost' },
  });
  expect(views).toEqual({ transfer: { ...FULFILLED, evidence: [a, b], priorBurden: WITHHELD }, payment: MISSING });

  expect(sanitizeLegalViews({ transfer: { ...MISSING, ...WITHHELD }, payment: OPEN }).transfer).toMatchObject(WITHHELD);
  const broken = { status: 'fulfilled', priorBurden: { defence: 'perhaps', delay: 'unchecked' } };
  expect(sanitizeLegalViews({ transfer: broken }).transfer).toEqual(FULFILLED);
  const lone = { status: 'fulfilled', priorBurden: { defence: 'mayWithhold', delay: 'confirmed' } };
  expect(sanitizeLegalViews({ acceptance: lone }).acceptance?.priorBurden).toEqual({
    defence: 'unchecked',
    delay: 'confirmed',
  });
});

const SALE = { ...DEFAULT_LEGAL_ORDER, relationship: 'purchase' };
const FORMED = { ...SALE, offer: true, acceptance: true };
const ACT = { ...DEFAULT_LEGAL_ORDER, relationship: 'administrative-act' };
const PARTIES = { seller: { type: 'state', key: '[ "board", "a" ]' }, buyer: { type: 'alien', key: '["a"]' } };

it.each<[string, unknown, object]>([
  ['a list', [1], DEFAULT_LEGAL_ORDER],
  ['a relationship that the parties don’t allow', ACT, DEFAULT_LEGAL_ORDER],
  ['an acceptance without offer', { ...SALE, acceptance: true, views: { payment: MISSING } }, SALE],
  ['a formed contract without stage', { ...FORMED, stage: undefined }, { ...FORMED, stage: 'duties' }],
  ['a formed contract', FORMED, FORMED],
  [
    'strange parties',
    { ...ACT, parties: PARTIES, offer: true },
    { ...ACT, parties: { seller: { type: 'state', key: '["board","a"]' }, buyer: { type: 'person' } } },
  ],
])('reads %s', (_name, stored, expected) => {
  expect(parseLegalOrderState(JSON.stringify(stored))).toEqual(expected);
});

it('begins anew where nothing can be read', () => {
  for (const text of [undefined, '', '{']) expect(parseLegalOrderState(text)).toEqual(DEFAULT_LEGAL_ORDER);
});
