import { type KeyboardEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { WORDS } from '../../content/texts/words';
import type { ElementKey } from '../../model/records/element-ref';
import { juvraLineUrl } from '../../shell/juvra-line-url';
import { useLocale } from '../../shell/language/locale';
import { readStoredText, writeStoredJson } from '../../shell/stored';
import { IconButton } from '../../ui/icons/icon';
import { type BackActionSlot, useBackAction } from '../../ui/overlay/back-action';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { changeWithWayBack, takeBackByKey, useStoredChanges } from '../public-tool/use-stored-form';
import { type CaseMapState, closeTray, goToStage, isBegunAnew, openedMap, toggleTray } from './case-actions';
import { debtorOf } from './duties';
import {
  DEFAULT_LEGAL_ORDER,
  isContractFormed,
  type LegalParticipant,
  type LegalStage,
  parseLegalOrderState,
  renameParties,
} from './legal-case';
import { LEGAL_MAP_LABELS as LABELS } from './legal-map-labels';
import { LegalTimeline } from './legal-timeline';
import { MapNode } from './map-node';
import { type MapPartProps, PartyBlock } from './party-block';
import { relationshipsFor } from './relationships';
import { Tray } from './trays';
import { useMapFocus } from './use-map-focus';
import './relation-map.css';

export interface LegalRelationMapProps {
  /** The element that the case belongs to. */
  scope: ElementKey;
  /** Under which key the device keeps the case. Must not change: use it as the key of the component. */
  storedAt: string;
  participants?: readonly LegalParticipant[];
  /** Inactive, and doesn't read or write the stored case. */
  preview?: boolean;
  backActionRef?: BackActionSlot;
  onReturn?(): void;
}

const NOBODY: readonly LegalParticipant[] = [];

/** The map of a legal case: the parties, their relationship, declarations and duties. */
export function LegalRelationMap(props: LegalRelationMapProps) {
  const { scope, storedAt, participants = NOBODY, preview = false, backActionRef, onReturn } = props;
  const { p } = useLocale();
  const [stored, setMap] = useState(() =>
    openedMap(preview ? DEFAULT_LEGAL_ORDER : parseLegalOrderState(readStoredText(storedAt))),
  );
  const { legalCase, tray, needsContract } = stored;
  const map = { ...stored, legalCase: renameParties(legalCase, participants) };
  const storeOpened = useEffectEvent(() => {
    if (!preview) writeStoredJson(storedAt, legalCase);
  });
  useEffect(() => storeOpened(), []);
  useStoredChanges(storedAt, legalCase, () => {
    if (!preview) setMap(openedMap(parseLegalOrderState(readStoredText(storedAt))));
  });

  const section = useRef<HTMLElement>(null);
  useMapFocus(section, map, preview);

  const close = () => {
    setMap(closeTray);
    return tray !== null;
  };
  useBackAction(backActionRef, tray !== null, close);
  // The browser's own step back closes only the tray, too.
  useOverlay({ open: tray !== null, onClose: close, inPage: true });
  const pressKey = (event: KeyboardEvent) => {
    takeBackByKey(event);
    if (event.key !== 'Escape' || !close()) return;
    event.preventDefault();
    event.stopPropagation();
  };

  const { parties, relationship, stage } = legalCase;
  const current = relationshipsFor(parties.seller.type, parties.buyer.type).find(({ id }) => id === relationship);
  const isSale = relationship === 'purchase';
  const isFormed = isContractFormed(legalCase);
  const inDuties = stage === 'duties';
  const duty = inDuties ? map.duty : null;
  const name = inDuties ? LABELS.duties : isFormed ? LABELS.contract : (current?.label ?? LABELS.relation);
  const change = (next: CaseMapState) => {
    const put = () => setMap(next);
    if (isBegunAnew(legalCase, next.legalCase)) changeWithWayBack({ [storedAt]: legalCase }, put);
    else put();
  };
  const part = { map, disabled: preview, onChange: change };
  return (
    <section
      ref={section}
      className="jvo jvo-spatial-shell"
      aria-label="Juvra"
      data-juvra-order-map
      data-kfw-no-gesture
      data-legal-scope={scope}
      onKeyDown={preview ? undefined : pressKey}
    >
      <header className="jvo-map-head">
        <IconButton name="return" label={p(LABELS.back)} disabled={preview} onClick={onReturn ?? close} />
        <h2>Juvra</h2>
        <a className="k-button quiet" href={juvraLineUrl()}>
          {p(LABELS.line)}
        </a>
      </header>
      <div className="jvo-workbench">
        <div
          className="jvo-map"
          data-active-party={duty ? debtorOf(duty) : undefined}
          data-purchase-formed={isFormed || undefined}
          data-legal-stage={isSale ? stage : undefined}
        >
          {duty && <SideNode {...part} side="left" />}
          <div className="jvo-spine">
            <PartyBlock {...part} side="seller" participants={participants} />
            <div className="jvo-relation-center">
              {needsContract && (
                <p className="jvo-stage-notice" role="status">
                  {p(LABELS.contractNeeded)}
                </p>
              )}
              <MapNode
                className="jvo-relation"
                image={current && !isSale ? 'court' : 'agreement'}
                label={p(name)}
                isLive
                note={inDuties && <bdi>§ 433 BGB</bdi>}
                aria-expanded={tray === 'relationship'}
                disabled={preview}
                onClick={() => setMap(toggleTray(map, 'relationship'))}
              />
            </div>
            <PartyBlock {...part} side="buyer" participants={participants} />
          </div>
          {duty && <SideNode {...part} side="right" />}
          <LegalTimeline
            stage={stage}
            isSale={isSale}
            disabled={preview}
            onStage={(next: LegalStage) => setMap(goToStage(map, next))}
          />
        </div>
        {tray && (
          <div className="jvo-map-tray" tabIndex={-1} data-side={tray === 'left' || tray === 'right' ? tray : 'center'}>
            <IconButton name="close" label={p(WORDS.close)} onClick={close} />
            <Tray {...part} participants={participants} />
          </div>
        )}
        <output className="k-hidden sr-only" aria-live="polite">
          {isFormed ? p(LABELS.agreed) : legalCase.offer && p(LABELS.offered)}
        </output>
      </div>
    </section>
  );
}

interface SideNodeProps extends MapPartProps {
  side: 'left' | 'right';
}

/** The button for the law or the correction of the selected duty. */
function SideNode({ map, disabled, onChange, side }: SideNodeProps) {
  const { p } = useLocale();
  const name = side === 'left' ? 'law' : 'correction';
  return (
    <div className={`jvo-${side}`}>
      <MapNode
        image={name}
        label={p(LABELS[name])}
        aria-expanded={map.tray === side}
        disabled={disabled}
        onClick={() => onChange(toggleTray(map, side))}
      />
    </div>
  );
}
