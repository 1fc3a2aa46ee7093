export interface FrameCoalescer<Value> {
  /** The newest value before a frame is the one that counts. */
  push(value: Value): void;
  /** Applies a waiting value now: the end of a gesture needs its last position. */
  flush(): void;
  /** Drops a waiting value. */
  cancel(): void;
}

interface CoalescerOptions<Value, Handle> {
  apply: (value: Value) => void;
  schedule: (callback: () => void) => Handle;
  cancel: (handle: Handle) => void;
}

/** Applies at most one value a frame, however many come in. */
export function createFrameCoalescer<Value, Handle>({
  apply,
  schedule,
  cancel,
}: CoalescerOptions<Value, Handle>): FrameCoalescer<Value> {
  // Wrapped, since an empty value, false and 0 are values too.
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

/** The same with the frames of the page. */
export const createPageCoalescer = <Value>(apply: (value: Value) => void): FrameCoalescer<Value> =>
  createFrameCoalescer({ apply, schedule: requestAnimationFrame, cancel: cancelAnimationFrame });
