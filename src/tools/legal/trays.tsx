import type { ReactNode } from 'react';
import { useLocale } from '../../shell/language/locale';
import { chooseRelationship, setParty, toggleDutyFulfilled } from './case-actions';
import { CivilCodeLink } from './civil-code-link';
import { type Duty, legalDutyView, type PartySide } from './duties';
import type { LegalParticipant } from './legal-case';
import { DUTY_EXPLANATIONS, LEGAL_MAP_LABELS as LABELS } from './legal-map-labels';
import type { MapPartProps } from './party-block';
import { PARTY_TYPE_LABELS, PARTY_TYPES, relationshipsFor } from './relationships';

/** The content of the open tray. */
export function Tray({ participants, ...part }: MapPartProps & { participants: readonly LegalParticipant[] }) {
  const { tray, duty } = part.map;
  switch (tray) {
    case null:
      return null;
    case 'relationship':
      return <RelationshipTray {...part} />;
    case 'seller':
    case 'buyer':
      return <PartyTray {...part} side={tray} participants={participants} />;
    case 'left':
      return duty && <LawTray {...part} duty={duty} />;
    case 'right':
      return duty && <CorrectionTray {...part} duty={duty} />;
  }
}

function RelationshipTray({ map, disabled, onChange }: MapPartProps) {
  const { p } = useLocale();
  const { parties, relationship, stage } = map.legalCase;
  const relationships = relationshipsFor(parties.seller.type, parties.buyer.type);
  const current = relationships.find(({ id }) => id === relationship);
  const isSale = current?.id === 'purchase';
  const inDuties = stage === 'duties';
  return (
    <>
      {current && (
        <p className="k-read">
          {p(inDuties ? LABELS.contractDuties : current.condition)} {inDuties && <CivilCodeLink section={433} />}
          {!isSale && (
            <a href={current.norm.url} target="_blank" rel="noopener noreferrer">
              <bdi>{current.norm.label}</bdi>
            </a>
          )}
        </p>
      )}
      {isSale && !inDuties && (
        <p className="jvo-norms">
          <CivilCodeLink section={145} /> <CivilCodeLink section={147} />
        </p>
      )}
      <div className="jvo-panel-actions">
        {relationships.map(({ id, label }) => (
          <Choice
            key={id}
            isChosen={id === relationship}
            disabled={disabled}
            onClick={() => onChange(chooseRelationship(map, id))}
          >
            {p(label)}
          </Choice>
        ))}
        {current && (
          <button
            type="button"
            className="k-button"
            disabled={disabled}
            onClick={() => onChange(chooseRelationship(map, null))}
          >
            {p(LABELS.emptyRelation)}
          </button>
        )}
      </div>
    </>
  );
}

interface PartyTrayProps extends MapPartProps {
  side: PartySide;
  participants: readonly LegalParticipant[];
}

function PartyTray({ map, disabled, onChange, side, participants }: PartyTrayProps) {
  const { p } = useLocale();
  const { seller, buyer } = map.legalCase.parties;
  const [party, other] = side === 'seller' ? [seller, buyer] : [buyer, seller];
  return (
    <div className="jvo-panel-actions">
      {PARTY_TYPES.map((type) => (
        <Choice
          key={type}
          isChosen={party.key === undefined && party.type === type}
          disabled={disabled}
          onClick={() => onChange(setParty(map, side, { type }))}
        >
          {p(PARTY_TYPE_LABELS[type])}
        </Choice>
      ))}
      {participants
        .filter(({ key, isArchived }) => key !== other.key && (!isArchived || key === party.key))
        .map(({ key, title, type }) => (
          <Choice
            key={key}
            isChosen={party.key === key}
            disabled={disabled}
            onClick={() => onChange(setParty(map, side, { type, key }))}
          >
            <bdi>{title}</bdi>
          </Choice>
        ))}
    </div>
  );
}

function LawTray({ map, duty }: MapPartProps & { duty: Duty }) {
  const { p } = useLocale();
  const { status, canReviewDefence } = legalDutyView(map.legalCase.views, duty, 'balance');
  const isFulfilled = status === 'fulfilled';
  return (
    <>
      <b className="k-h4">{p(LABELS[duty])}</b>
      <p className="k-read">{p(isFulfilled ? LABELS.performance : DUTY_EXPLANATIONS[duty])}</p>
      {canReviewDefence && (
        <p className="k-read">
          {p(LABELS.withholding)} <CivilCodeLink section={320} />
        </p>
      )}
      <p className="jvo-norms">
        {isFulfilled ? (
          <CivilCodeLink section={362} />
        ) : (
          <CivilCodeLink section={433} paragraph={duty === 'transfer' ? 1 : 2} />
        )}{' '}
        {duty === 'transfer' && <CivilCodeLink section={929} />}
      </p>
    </>
  );
}

function CorrectionTray({ map, disabled, onChange, duty }: MapPartProps & { duty: Duty }) {
  const { p } = useLocale();
  const isFulfilled = map.legalCase.views[duty]?.status === 'fulfilled';
  return (
    <>
      <b className="k-h4">{p(duty === 'payment' ? LABELS.extinguish : LABELS.fulfil)}</b>
      <p className="k-read">
        {p(LABELS.performance)} <CivilCodeLink section={362} />
      </p>
      <div className="jvo-panel-actions">
        <button
          type="button"
          className="k-button main"
          disabled={disabled}
          onClick={() => onChange(toggleDutyFulfilled(map, duty))}
        >
          {p(isFulfilled ? LABELS.restore : LABELS.record)}
        </button>
      </div>
    </>
  );
}

interface ChoiceProps {
  isChosen: boolean;
  disabled: boolean;
  onClick(): void;
  children: ReactNode;
}

const Choice = ({ isChosen, disabled, onClick, children }: ChoiceProps) => (
  <button type="button" className="k-button quiet" aria-pressed={isChosen} disabled={disabled} onClick={onClick}>
    {children}
  </button>
);
