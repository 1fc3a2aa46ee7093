import { clamp } from '../../../base/clamp';
import type { Canvas } from '../canvas';
import { tell } from './tell';

const TICK = 250;

const running = new WeakMap<Canvas, ReturnType<typeof setInterval>>();

export function setTimerMinutes({ state }: Canvas, minutes: number): void {
  const timerMinutes = clamp(Math.round(minutes), 1, 180);
  state.setState({ timerMinutes, timerSeconds: timerMinutes * 60 });
}

/** Goes on from where it was paused. It also runs while the tiles show. */
export function startTimer(canvas: Canvas): void {
  const { state } = canvas;
  pauseTimer(canvas);
  const { timerSeconds, timerMinutes } = state.getState();
  const end = Date.now() + (timerSeconds || timerMinutes * 60) * 1000;
  const tick = () => {
    const left = Math.max(0, Math.ceil((end - Date.now()) / 1000));
    if (left !== state.getState().timerSeconds) state.setState({ timerSeconds: left });
    if (left > 0) return;
    pauseTimer(canvas);
    tell('timerDone');
  };
  running.set(canvas, setInterval(tick, TICK));
  state.setState({ timerRunning: true });
}

export function pauseTimer(canvas: Canvas): void {
  clearInterval(running.get(canvas));
  canvas.state.setState({ timerRunning: false });
}

export function resetTimer(canvas: Canvas): void {
  pauseTimer(canvas);
  setTimerMinutes(canvas, canvas.state.getState().timerMinutes);
}

export const timerText = (seconds: number): string =>
  [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':');
