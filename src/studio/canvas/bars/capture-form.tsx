import { STANDARD_ORDER_LABELS } from '../../../content/texts/standard-order-labels';
import { useLocale } from '../../../shell/language/locale';
import { useKeptState } from '../../../ui/fields/use-kept-state';
import { Icon } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { useSpokenSteps } from '../../../ui/pieces/spoken-status';
import { useStudioState } from '../../view/studio-context';
import { CANVAS_LABELS } from '../canvas-labels';
import { addCard } from '../commands/add-cards';
import { useCanvas } from '../use-canvas';

/** A line for a quick note, which becomes a card. */
export function CaptureForm() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const [text, setText] = useKeptState('canvas-note', '');
  const [spoken, say] = useSpokenSteps();
  const isBusy = useStudioState(({ tasks }) => tasks > 0);
  return (
    <form
      className="vx-capture"
      ref={keepClearOfNotices}
      onSubmit={(event) => {
        event.preventDefault();
        if (text.trim() === '' || isBusy) return;
        // A full board takes no card. What was typed stays for another place.
        if (addCard(canvas, 'note', { text: text.trim() }) === undefined) return;
        say(`${p(STANDARD_ORDER_LABELS.captured)} · ${text.trim()}`);
        setText('');
        canvas.state.setState({ openPanel: undefined });
      }}
    >
      <input
        dir={text ? 'auto' : undefined}
        maxLength={120}
        aria-label={p(CANVAS_LABELS.capture)}
        placeholder={p(CANVAS_LABELS.capture)}
        value={text}
        onChange={({ target }) => setText(target.value)}
      />
      <button
        type="submit"
        className="k-tool"
        aria-label={p(CANVAS_LABELS.add)}
        title={p(CANVAS_LABELS.add)}
        disabled={text.trim() === '' || isBusy}
      >
        <Icon name="plus" />
      </button>
      {spoken}
    </form>
  );
}
