export interface FrameCoalescer<Value> {
  /** The last value before a frame is applied. */
  push(value: Value): void;
  /** Applies a pending value now, for the end of a gesture. */
  flush(): void;
  /** Drops a pending value. */
  cancel(): void;
}

interface CoalescerOptions<Value, Handle> {
  apply: (value: Value) => void;
  schedule: (callback: () => void) => Handle;
  cancel: (handle: Handle) => void;
}

/** Applies at most one value per frame. */
export function createFrameCoalescer<Value, Handle>({
  apply,
  schedule,
  cancel,
}: CoalescerOptions<Value, Handle>): FrameCoalescer<Value> {
  // An object, since handles and values may be falsy.
  let frame: { handle: Handle } | null = null;
  let pending: { value: Value } | null = null;

  const cancelFrame = () => {
    if (frame) cancel(frame.handle);
    frame = null;
  };
  const applyPending = () => {
    const due = pending;
    pending = null;
    if (due) apply(due.value);
  };

  return {
    push(value) {
      pending = { value };
      frame ??= {
        handle: schedule(() => {
          frame = null;
          applyPending();
        }),
      };
    },
    flush() {
      cancelFrame();
      applyPending();
    },
    cancel() {
      cancelFrame();
      pending = null;
    },
  };
}

/** The same with animation frames of the page. */
export const createPageCoalescer = <Value>(apply: (value: Value) => void): FrameCoalescer<Value> =>
  createFrameCoalescer({ apply, schedule: requestAnimationFrame, cancel: cancelAnimationFrame });
