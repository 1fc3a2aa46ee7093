import type { KeyboardEvent } from 'react';
import { useLocale } from '../../shell/language/locale';
import { usePressHold } from '../../ui/gestures/press-hold';
import { PRESS_LIMITS } from '../../ui/gestures/press-limits';
import { type CaseMapState, declare, openDutyCorrection, selectDuty, toggleDutyMark, toggleTray } from './case-actions';
import { type Duty, dutyStanding, legalDutyView, PARTY_DUTIES, type PartySide } from './duties';
import type { LegalParticipant } from './legal-case';
import { LEGAL_MAP_LABELS as LABELS } from './legal-map-labels';
import { MapNode } from './map-node';
import { PARTY_TYPE_LABELS } from './relationships';

export interface MapPartProps {
  map: CaseMapState;
  disabled: boolean;
  onChange(next: CaseMapState): void;
}

interface PartyBlockProps extends MapPartProps {
  side: PartySide;
  participants: readonly LegalParticipant[];
}

/** A party with its declaration or its duties. */
export function PartyBlock({ side, participants, ...part }: PartyBlockProps) {
  const { map, disabled, onChange } = part;
  const { p } = useLocale();
  const { legalCase, tray, duty } = map;
  const { type, key } = legalCase.parties[side];
  const isSale = legalCase.relationship === 'purchase';
  const inDuties = legalCase.stage === 'duties';

  const participant = participants.find((other) => other.key === key);
  const role = p(LABELS[isSale ? side : side === 'seller' ? 'partyA' : 'partyB']);
  const typeName = type === 'person' ? undefined : p(PARTY_TYPE_LABELS[type]);
  const note = participant ? isSale && role : typeName;

  const standing = inDuties ? dutyStanding(legalCase.views, duty) : null;
  const standsAs = standing && (standing.creditor === side ? 'creditor' : 'debtor');
  return (
    <div className="jvo-party" data-juvra-party={side} data-legal-standing={standsAs ?? undefined}>
      <div className="jvo-party-head">
        <MapNode
          className="jvo-party-node"
          image={isSale ? side : type}
          label={participant?.title ?? role}
          note={note}
          aria-expanded={tray === side}
          disabled={disabled}
          onClick={() => onChange(toggleTray(map, side))}
        />
        {standsAs && (
          <button
            type="button"
            className="k-button jvo-standing"
            disabled={disabled}
            onClick={() => onChange(toggleTray(map, standsAs === 'creditor' ? 'left' : 'right'))}
          >
            {p(LABELS[standsAs])}
          </button>
        )}
      </div>
      {isSale && (
        <div className="jvo-duty-group" key={legalCase.stage}>
          {inDuties ? <Duties {...part} duties={PARTY_DUTIES[side]} /> : <Declaration {...part} side={side} />}
        </div>
      )}
    </div>
  );
}

function Declaration({ map, disabled, onChange, side }: MapPartProps & { side: PartySide }) {
  const { p } = useLocale();
  const { offer, acceptance } = map.legalCase;
  const declaration = side === 'seller' ? 'offer' : 'acceptance';
  const isGiven = declaration === 'offer' ? offer : acceptance;
  const isTooEarly = declaration === 'acceptance' && !offer;
  const name = side === 'seller' ? 'offer' : 'accept';
  return (
    <MapNode
      className="jvo-declaration"
      image={name}
      label={p(LABELS[name])}
      data-juvra-declaration={declaration}
      data-fulfilled={isGiven || undefined}
      disabled={disabled || isGiven || isTooEarly}
      onClick={() => onChange(declare(map, declaration))}
    />
  );
}

function Duties({ map, disabled, onChange, duties }: MapPartProps & { duties: readonly Duty[] }) {
  const { p } = useLocale();
  const hold = usePressHold({
    ...PRESS_LIMITS.legalParty,
    disabled,
    onHold({ element }) {
      // The focus returns here when the tray closes.
      element.focus({ preventScroll: true });
      onChange(openDutyCorrection(map, element.dataset.juvraDuty as Duty));
    },
  });
  const pressKey = (event: KeyboardEvent<HTMLButtonElement>, duty: Duty) => {
    if (event.key !== 'Enter' || !event.shiftKey) return hold?.onKeyDown(event);
    // Prevents the click of the Enter key, which would close the tray again.
    event.preventDefault();
    onChange(openDutyCorrection(map, duty));
  };

  return duties.map((duty) => {
    const { status } = legalDutyView(map.legalCase.views, duty, 'balance');
    const isSelected = map.duty === duty;
    const isMissing = status === 'missing';
    const isFulfilled = status === 'fulfilled';
    return (
      <div key={duty} className="jvo-duty-slot">
        <MapNode
          {...hold}
          className="jvo-duty"
          image={duty}
          label={p(LABELS[duty])}
          note={isFulfilled ? p(LABELS.done) : isMissing && p(LABELS.missing)}
          data-juvra-duty={duty}
          data-burden={isMissing || undefined}
          data-fulfilled={isFulfilled || undefined}
          aria-pressed={isSelected}
          disabled={disabled}
          onClick={() => onChange(selectDuty(map, duty))}
          onKeyDown={(event) => pressKey(event, duty)}
        />
        {isSelected && !isFulfilled && (
          <button
            type="button"
            className="k-chip jvo-mark"
            aria-pressed={isMissing}
            disabled={disabled}
            onClick={() => onChange(toggleDutyMark(map, duty))}
          >
            {p(isMissing ? LABELS.unmark : LABELS.mark)}
          </button>
        )}
      </div>
    );
  });
}
