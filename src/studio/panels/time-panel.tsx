import { daysOfNode } from '../../base/dates';
import { dateLanguage } from '../../base/languages';
import { useLocale } from '../../shell/language/locale';
import { DateInput } from '../../ui/fields/date-input';
import { NumberInput } from '../../ui/fields/number-input';
import { PanelField } from '../../ui/fields/panel-field';
import { Icon } from '../../ui/icons/icon';
import { Row } from '../../ui/pieces/row';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { focusNode } from '../canvas/commands/camera';
import { datedDays, filterByDate, playDates, stopDates } from '../canvas/commands/dates';
import { pauseTimer, resetTimer, setTimerMinutes, startTimer, timerText } from '../canvas/commands/timer';
import { useCanvas, useCanvasState, useCards } from '../canvas/use-canvas';
import { cardName } from '../core/card-name';
import { ActionGrid, GridAction } from './action-grid';

/** The board on one day, and a timer. */
export function TimePanel() {
  return (
    <>
      <Days />
      <Timer />
    </>
  );
}

function Days() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const date = useCanvasState(({ dateFilter }) => dateFilter);
  const isPlaying = useCanvasState(({ datePlayback }) => datePlayback);
  const nodes = useCards();
  const dated = nodes
    .map((node) => ({ ...node, ...daysOfNode(node) }))
    .filter(({ start, end }) => start || end)
    .sort((a, b) => (a.start || a.end).localeCompare(b.start || b.end));
  const dayOf = (day: string) =>
    new Date(`${day}T12:00`).toLocaleDateString(dateLanguage(locale), {
      day: 'numeric',
      month: 'short',
      year: 'numeric',
    });
  return (
    <>
      <PanelField label={p(C.filterDate)}>
        <DateInput value={date} onChange={(day) => filterByDate(canvas, day)} />
      </PanelField>
      <ActionGrid>
        <GridAction onClick={() => filterByDate(canvas, '')}>
          <Icon name="reset" />
          {p(C.allTime)}
        </GridAction>
        <GridAction
          disabled={datedDays(nodes).length === 0}
          onClick={() => (isPlaying ? stopDates(canvas) : playDates(canvas))}
        >
          <Icon name={isPlaying ? 'pause' : 'play'} />
          {p(isPlaying ? C.pause : C.play)}
        </GridAction>
      </ActionGrid>
      <p className="k-small">{p(C.undated)}</p>
      {dated.length === 0 ? (
        <p className="k-small">{p(C.noDates)}</p>
      ) : (
        <ul className="k-list vx-timeline">
          {dated.map((node) => (
            <Row
              key={node.id}
              title={cardName(node, locale)}
              note={[...new Set([node.start, node.end])].filter(Boolean).map(dayOf).join(' – ')}
              onClick={() => {
                focusNode(canvas, node.id);
                filterByDate(canvas, node.start || node.end);
              }}
            />
          ))}
        </ul>
      )}
    </>
  );
}

function Timer() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const minutes = useCanvasState(({ timerMinutes }) => timerMinutes);
  const seconds = useCanvasState(({ timerSeconds }) => timerSeconds);
  const isRunning = useCanvasState(({ timerRunning }) => timerRunning);
  return (
    <>
      <h3>{p(C.timer)}</h3>
      <div className="vx-timer-row">
        <output className="vx-timer k-num" aria-live="off">
          {timerText(seconds)}
        </output>
        <PanelField label={p(C.minutes)}>
          <NumberInput
            disabled={isRunning}
            value={minutes}
            onChange={(value) => value !== null && setTimerMinutes(canvas, value)}
          />
        </PanelField>
      </div>
      <ActionGrid>
        <GridAction onClick={() => (isRunning ? pauseTimer(canvas) : startTimer(canvas))}>
          <Icon name={isRunning ? 'pause' : 'play'} />
          {p(isRunning ? C.pause : C.startTimer)}
        </GridAction>
        <GridAction onClick={() => resetTimer(canvas)}>
          <Icon name="reset" />
          {p(C.reset)}
        </GridAction>
      </ActionGrid>
    </>
  );
}
