import { type KeyboardEvent, type PointerEvent, useEffect, useRef, useState } from 'react';
import { useLocale } from '../../shell/language/locale';
import { createPageCoalescer } from '../../ui/motion/frame-coalescer';
import type { LegalStage } from './legal-case';
import { LEGAL_MAP_LABELS as LABELS } from './legal-map-labels';
import { NO_TIMELINE_SWIPE, stepTimelineSwipe, type TimelineEffect, type TimelineEvent } from './timeline-swipe';

interface LegalTimelineProps {
  stage: LegalStage;
  isSale: boolean;
  disabled: boolean;
  onStage(stage: LegalStage): void;
}

const STOPS = [
  { stage: 'contract', text: LABELS.contractStop, name: LABELS.toContract },
  { stage: 'duties', text: LABELS.dutyStop, name: LABELS.toDuties },
] as const;

const STAGE_OF_KEY: Readonly<Record<string, LegalStage>> = { ArrowLeft: 'contract', ArrowRight: 'duties' };

const SHIFT = '--legal-swipe-x';

/** Switches between contract and duties. Runs from left to right in every language. */
export function LegalTimeline({ stage, isSale, disabled, onStage }: LegalTimelineProps) {
  const { p } = useLocale();
  const line = useRef<HTMLDivElement>(null);
  const swipe = useRef(NO_TIMELINE_SWIPE);
  const [track] = useState(() => createPageCoalescer((x: number) => line.current?.style.setProperty(SHIFT, `${x}px`)));
  useEffect(() => track.cancel, [track]);
  const isActive = isSale && !disabled;

  const run = (effect: TimelineEffect, source: Event) => {
    const element = line.current!;
    switch (effect.type) {
      case 'capture':
        element.setPointerCapture(effect.pointer);
        element.dataset.dragging = 'true';
        break;
      case 'shift':
        track.push(effect.x);
        break;
      case 'settle':
        track.cancel();
        delete element.dataset.dragging;
        element.style.removeProperty(SHIFT);
        break;
      case 'go':
        onStage(effect.stage);
        break;
      case 'swallow':
        source.preventDefault();
        source.stopPropagation();
    }
  };
  const send = (event: TimelineEvent, { nativeEvent }: { nativeEvent: Event }) => {
    if (!isActive) return;
    const [next, effects] = stepTimelineSwipe(swipe.current, event, stage);
    swipe.current = next;
    for (const effect of effects) run(effect, nativeEvent);
  };
  const at = ({ pointerId, clientX, clientY }: PointerEvent) => ({ pointer: pointerId, x: clientX, y: clientY });

  const pressKey = (event: KeyboardEvent) => {
    const next = STAGE_OF_KEY[event.key];
    if (!isActive || !next || event.altKey || event.ctrlKey || event.metaKey) return;
    event.preventDefault();
    onStage(next);
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it has the role of a group while it contains buttons
    <div
      ref={line}
      className="jvo-timeline k-sideways"
      {...(isSale && { role: 'group', 'aria-label': p(LABELS.timeline) })}
      onPointerDown={(event) => {
        const [plain, byFinger] = [event.isPrimary && event.button === 0, event.pointerType === 'touch'];
        send({ type: 'down', plain, byFinger, ...at(event) }, event);
      }}
      onPointerMove={(event) => send({ type: 'move', ...at(event) }, event)}
      onPointerUp={(event) => send({ type: 'up', ...at(event) }, event)}
      onPointerCancel={(event) => send({ type: 'cancel' }, event)}
      onPointerLeave={(event) => send({ type: 'leave' }, event)}
      // Capturing the pointer takes it from the pressed stop, whose event bubbles up here and is ignored.
      onLostPointerCapture={(event) => event.target === event.currentTarget && send({ type: 'cancel' }, event)}
      onClickCapture={(event) => send({ type: 'click', byKey: event.detail === 0 }, event)}
      onKeyDown={pressKey}
    >
      {isSale && (
        <div className="jvo-timeline-track">
          {STOPS.map((stop) => (
            <button
              key={stop.stage}
              type="button"
              className="jvo-timeline-stop"
              aria-label={p(stop.name)}
              aria-current={stop.stage === stage ? 'step' : undefined}
              data-legal-timeline-stop={stop.stage}
              disabled={disabled}
              onClick={() => onStage(stop.stage)}
            >
              <span dir="auto">{p(stop.text)}</span>
            </button>
          ))}
        </div>
      )}
      <i className="jvo-timeline-cursor" aria-hidden="true" />
    </div>
  );
}
