import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { TUTORIAL_STEPS, TUTORIAL_TEXTS } from '../../content/tutorial/tutorial-steps';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { Fold } from '../../ui/pieces/fold';

interface StepCardProps {
  /** From 0; as many as there are steps when all are done. */
  step: number;
  isDone: boolean;
  onReplay(): void;
  onNext(): void;
  onDismiss(status: 'completed' | 'skipped'): void;
}

/** Says what to do on the practice map, and how far one is. */
export function StepCard({ step, isDone, onReplay, onNext, onDismiss }: StepCardProps) {
  const { p } = useLocale();
  const current = TUTORIAL_STEPS[step];
  return (
    <section className="vx-onboarding-card" aria-live="polite" data-vx-control>
      <header>
        <b>{current ? String(step + 1).padStart(2, '0') : '✓'}</b>
        <span className="k-small">
          {current ? `${p(TUTORIAL_TEXTS.step)} ${step + 1} / ${TUTORIAL_STEPS.length}` : p(TUTORIAL_TEXTS.complete)}
        </span>
        {current && <IconButton name="reset" label={p(TUTORIAL_TEXTS.replay)} onClick={onReplay} />}
      </header>
      <Way step={step} />
      <h2 id="vx-onboarding-title">{p(current ? current.title : TUTORIAL_TEXTS.complete)}</h2>
      {current && <p>{p(isDone ? TUTORIAL_TEXTS.success : current.body)}</p>}
      <p className="k-small">{p(TUTORIAL_TEXTS.safe)}</p>
      {current && (
        <Fold title={p(TUTORIAL_TEXTS.keyboard)}>
          <kbd>{p(current.key)}</kbd>
        </Fold>
      )}
      <footer>
        {current ? (
          <>
            <button type="button" className="k-button" onClick={() => onDismiss('skipped')}>
              {p(TUTORIAL_TEXTS.skip)}
            </button>
            <button type="button" className="k-button main" disabled={!isDone} onClick={onNext}>
              {p(DESIGN_LABELS.next)} <span data-turn>→</span>
            </button>
          </>
        ) : (
          <button type="button" className="k-button main" onClick={() => onDismiss('completed')}>
            {p(TUTORIAL_TEXTS.finish)} <span data-turn>→</span>
          </button>
        )}
      </footer>
    </section>
  );
}

/** The steps as knots on a line. */
function Way({ step }: { step: number }) {
  const { p } = useLocale();
  const count = TUTORIAL_STEPS.length;
  return (
    <div
      className="way"
      role="progressbar"
      aria-label={p(TUTORIAL_TEXTS.step)}
      aria-valuemin={1}
      aria-valuemax={count}
      aria-valuenow={Math.min(step + 1, count)}
    >
      {TUTORIAL_STEPS.map(({ id }, at) => (
        <i key={id} className={at < step ? 'complete' : at === step ? 'active' : undefined} />
      ))}
    </div>
  );
}
