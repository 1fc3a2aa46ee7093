import { asRecord } from '../../base/json';
import type { ElementKey } from '../../model/records/element-ref';
import { canonicalElementKey } from './canonical-key';

export type PartySide = 'seller' | 'buyer';

export const ALL_DUTIES = ['transfer', 'payment', 'acceptance'] as const;
export type Duty = (typeof ALL_DUTIES)[number];

export const PARTY_DUTIES: Readonly<Record<PartySide, readonly Duty[]>> = {
  seller: ['transfer'],
  buyer: ['payment', 'acceptance'],
};

export const debtorOf = (duty: Duty): PartySide => (duty === 'transfer' ? 'seller' : 'buyer');

/** Duties that may be withheld until the other one is fulfilled. */
const COUNTER_DUTIES: Readonly<Partial<Record<Duty, Duty>>> = { transfer: 'payment', payment: 'transfer' };

const DUTY_STATUSES = ['open', 'notDue', 'due', 'missing', 'fulfilled'] as const;
type DutyStatus = (typeof DUTY_STATUSES)[number];

const DEFENCES = ['unchecked', 'mayWithhold', 'mustPerformFirst'] as const;
const DELAYS = ['unchecked', 'confirmed'] as const;

/** The legal assessment of a missing duty. */
interface DutyBurden {
  defence: (typeof DEFENCES)[number];
  delay: (typeof DELAYS)[number];
}

export interface DutyView extends DutyBurden {
  status: DutyStatus;
  evidence: readonly ElementKey[];
  /** The burden that a fulfilled duty had while it was missing. */
  priorBurden?: DutyBurden;
}

/** A duty without an entry is open. */
export type DutyViews = Readonly<Partial<Record<Duty, DutyView>>>;

const UNCHECKED_BURDEN: DutyBurden = { defence: 'unchecked', delay: 'unchecked' };
const DEFAULT_DUTY_VIEW: DutyView = { status: 'open', evidence: [], ...UNCHECKED_BURDEN };

/** Whether a missing duty may be withheld, because the counter duty isn't fulfilled either. */
export function withholdingApplies(views: DutyViews, duty: Duty): boolean {
  const counter = COUNTER_DUTIES[duty];
  return views[duty]?.status === 'missing' && counter !== undefined && views[counter]?.status !== 'fulfilled';
}

/** Ignores a stored defence that no longer applies, since the counter duty may have changed. */
export function currentBurden(views: DutyViews, duty: Duty): DutyBurden {
  const view = views[duty];
  if (view?.status !== 'missing') return UNCHECKED_BURDEN;
  const defence = withholdingApplies(views, duty) ? view.defence : 'unchecked';
  return { defence, delay: defence === 'mayWithhold' ? 'unchecked' : view.delay };
}

export function updateDutyView(views: DutyViews, duty: Duty, patch: Partial<Omit<DutyView, 'priorBurden'>>): DutyViews {
  const previous = views[duty] ?? DEFAULT_DUTY_VIEW;
  const { priorBurden: remembered, ...next } = { ...previous, ...patch };
  if (next.status === 'missing') {
    const changed = { ...views, [duty]: next };
    return { ...changed, [duty]: { ...next, ...currentBurden(changed, duty) } };
  }
  const priorBurden = previous.status === 'missing' ? currentBurden(views, duty) : remembered;
  const isRemembered = next.status === 'fulfilled' && priorBurden !== undefined;
  return { ...views, [duty]: { ...next, ...UNCHECKED_BURDEN, ...(isRemembered && { priorBurden }) } };
}

/** The stage of the case for which a duty is shown. */
type DutyViewStage = 'contract' | 'performance' | 'burden' | 'balance';

interface DutyDisplay extends DutyBurden {
  status: DutyStatus;
  burden: 'none' | 'withheld' | 'reported';
  evidence: readonly ElementKey[];
  /** The burden shown is a past one. */
  historical: boolean;
  canReviewDefence: boolean;
  canReviewDelay: boolean;
  /** Fulfilled after it was missing. */
  resolvedBurden: boolean;
}

export function legalDutyView(views: DutyViews, duty: Duty, stage: DutyViewStage): DutyDisplay {
  const { status: stored, evidence, priorBurden } = views[duty] ?? DEFAULT_DUTY_VIEW;
  const historical = stage === 'burden' && priorBurden !== undefined;
  const wasDue = stored === 'missing' || priorBurden !== undefined;

  let status = stored;
  if (historical) status = 'missing';
  else if (stage === 'contract') status = 'open';
  else if (stage === 'performance' && wasDue) status = 'due';

  const isMissing = status === 'missing';
  const source = historical ? priorBurden : isMissing ? currentBurden(views, duty) : UNCHECKED_BURDEN;
  const burden = !isMissing ? 'none' : source.defence === 'mayWithhold' ? 'withheld' : 'reported';
  return {
    ...source,
    status,
    burden,
    evidence,
    historical,
    canReviewDefence: !historical && isMissing && withholdingApplies(views, duty),
    canReviewDelay: !historical && burden === 'reported',
    resolvedBurden:
      stage === 'balance' &&
      status === 'fulfilled' &&
      priorBurden !== undefined &&
      priorBurden.defence !== 'mayWithhold',
  };
}

export interface DutyStanding {
  creditor: PartySide;
  debtor: PartySide;
}

/** The creditor and debtor of a missing duty. */
export function dutyStanding(views: DutyViews, duty: Duty | null): DutyStanding | null {
  if (!duty || legalDutyView(views, duty, 'balance').burden === 'none') return null;
  return debtorOf(duty) === 'seller'
    ? { creditor: 'buyer', debtor: 'seller' }
    : { creditor: 'seller', debtor: 'buyer' };
}

function parseDutyBurden(value: unknown): DutyBurden {
  const { defence, delay } = asRecord(value);
  return {
    defence: DEFENCES.find((known) => known === defence) ?? 'unchecked',
    delay: DELAYS.find((known) => known === delay) ?? 'unchecked',
  };
}

/** Validates stored duties and drops impossible combinations. */
export function sanitizeLegalViews(value: unknown): DutyViews {
  const stored = asRecord(value);
  let views: DutyViews = {};
  for (const duty of ALL_DUTIES) {
    const entry = asRecord(stored[duty]);
    const status = DUTY_STATUSES.find((known) => known === entry.status);
    if (!status) continue;
    const keys = Array.isArray(entry.evidence) ? entry.evidence.map(canonicalElementKey) : [];
    const evidence = [...new Set(keys.filter((key) => key !== undefined))];
    views = updateDutyView(views, duty, { status, evidence });

    const { defence, delay } = asRecord(entry.priorBurden);
    const prior = parseDutyBurden(entry.priorBurden);
    if (status === 'fulfilled' && prior.defence === defence && prior.delay === delay) {
      const missing = updateDutyView({}, duty, { status: 'missing', ...prior, evidence });
      views = { ...views, ...updateDutyView(missing, duty, { status }) };
    }
  }
  // Burdens depend on the status of the counter duty, so they are read last.
  for (const duty of ALL_DUTIES) {
    if (views[duty]?.status === 'missing') views = updateDutyView(views, duty, parseDutyBurden(stored[duty]));
  }
  return views;
}
