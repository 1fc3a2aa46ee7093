/** Whether undo would take back a certain step of the project, and no other one. */
export type OwnStep = () => boolean;

let made: (() => OwnStep | undefined) | undefined;

/**
 * The project calls it after each change of the person. `ownStep` makes the change a step of its own, and returns nothing
 * when nothing has changed.
 */
export function noteChange(ownStep: () => OwnStep | undefined): void {
  made = ownStep;
  setTimeout(() => {
    if (made === ownStep) made = undefined;
  });
}

/** The step that was made just now. Ask for it at once: a moment later, the answer is that there is none. */
export const madeStep = (): OwnStep => made?.() ?? (() => false);
