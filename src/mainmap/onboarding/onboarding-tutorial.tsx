import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useStore } from 'zustand';
import { directionOf } from '../../base/languages';
import { TUTORIAL_STEPS } from '../../content/tutorial/tutorial-steps';
import { useLocale } from '../../shell/language/locale';
import { FlightOverlay } from '../../ui/motion/flight-overlay';
import { endFlight } from '../../ui/motion/zoom-flight';
import { Modal } from '../../ui/overlay/modal';
import { MainMap } from '../main-map';
import type { MapInteraction } from '../state/map-host';
import { usePageHidden } from '../surface/use-page-hidden';
import './onboarding.css';
import { createPracticeProject, type PracticeProject, practiceView } from './practice-project';
import { StepCard } from './step-card';
import { tutorialStepDone } from './tutorial-step-done';

interface OnboardingTutorialProps {
  motion: boolean;
  onDismiss(status: 'completed' | 'skipped'): void;
}

/** Teaches the moves of the main map on a project of its own. */
export function OnboardingTutorial({ motion, onDismiss }: OnboardingTutorialProps) {
  const { locale } = useLocale();
  const [project, setProject] = useState(() => createPracticeProject(locale));
  const [step, setStep] = useState(0);
  const [isDone, setDone] = useState(false);
  /** Each attempt has a map of its own. */
  const [attempt, setAttempt] = useState(0);
  const isHidden = usePageHidden();
  const isOver = step >= TUTORIAL_STEPS.length;
  useEffect(() => () => endFlight(), []);
  useOwnUndo(project);

  const begin = (next: { step: number; project?: PracticeProject }) => {
    endFlight();
    if (next.project) setProject(next.project);
    setStep(next.step);
    setDone(false);
  };
  const replay = () => {
    begin({ step, project: createPracticeProject(locale) });
    setAttempt(attempt + 1);
  };
  const goOn = () => {
    begin({ step: step + 1 });
    // After the last step the map stays as the person has left it.
    if (step === TUTORIAL_STEPS.length - 1) return;
    project.setState({ path: [], capture: '' });
    setAttempt(attempt + 1);
  };

  return (
    <Modal
      open
      onClose={() => onDismiss('skipped')}
      className="vx-onboarding"
      labelledBy="vx-onboarding-title"
      source="korvo:map-tutorial"
    >
      <div
        className="vx-onboarding-workspace vx-tutorial-v5 k"
        data-plane="order"
        dir={directionOf(locale)}
        data-motion={motion && !isHidden}
        data-step={TUTORIAL_STEPS[step]?.id ?? 'done'}
      >
        <PracticeMap
          key={attempt}
          project={project}
          motion={motion && !isHidden}
          step={step}
          interactive={!isOver}
          onMove={(move) => {
            if (tutorialStepDone(step, move)) setDone(true);
          }}
        />
        <StepCard step={step} isDone={isDone} onReplay={replay} onNext={goOn} onDismiss={onDismiss} />
        <FlightOverlay />
      </div>
    </Modal>
  );
}

interface PracticeMapProps {
  project: PracticeProject;
  motion: boolean;
  step: number;
  interactive: boolean;
  onMove(move: MapInteraction): void;
}

function PracticeMap({ project, motion, step, interactive, onMove }: PracticeMapProps) {
  const state = useStore(project);
  const view = useMemo(() => practiceView(state), [state]);
  return (
    <div className="practice">
      <MainMap
        key={view.board.id}
        {...project.actions}
        {...view}
        motion={motion}
        interactive={interactive}
        practiceStep={step}
        onInteraction={onMove}
      />
    </div>
  );
}

/** The studio's keys would take back steps of the person's own project, or save it. */
function useOwnUndo(project: PracticeProject): void {
  const answer = useEffectEvent((event: KeyboardEvent) => {
    if (!(event.ctrlKey || event.metaKey) || event.altKey || !['z', 'y', 's'].includes(event.key.toLowerCase())) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    if (event.key.toLowerCase() === 'z' && !event.shiftKey) project.actions.onUndo();
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => answer(event);
    window.addEventListener('keydown', listener, true);
    return () => window.removeEventListener('keydown', listener, true);
  }, []);
}
