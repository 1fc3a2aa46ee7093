import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { type Draft, withResult } from '../../model/edit/edit-root';
import type { ElementRef } from '../../model/records/element-ref';
import { createInOrder } from '../../model/standard-orders/standard-elements';
import type { ToolResult } from '../../model/tool-records/tool-result';
import { putToolResult } from '../../model/tool-records/write-tool-result';
import { changeProject } from '../../ui/change-project';
import type { ProjectAccess } from '../../ui/project-access';
import type { KeptResult } from './tool-project';

/** What is done with the new element in the same step. */
type AndThen = (draft: Draft, ref: ElementRef) => void;

/** Keeps a text that a tool has put together as an element of the person's knowledge. Throws when it isn't written. */
export const keepNote = (project: ProjectAccess, text: string, body: string, andThen?: AndThen): KeptResult =>
  keep(project, (draft) => createInOrder(draft, 'knowledge', { text: cutText(text, 120), body }), andThen);

/** Keeps the result of a tool as an element. Throws when it isn't written. */
export const keepResult = (project: ProjectAccess, result: ToolResult, andThen?: AndThen): KeptResult =>
  keep(project, (draft) => putToolResult(draft, result), andThen);

function keep(project: ProjectAccess, create: (draft: Draft) => ElementRef, andThen?: AndThen): KeptResult {
  const createAndFile = withResult((draft: Draft): ElementRef => {
    const ref = create(draft);
    andThen?.(draft, ref);
    return ref;
  });
  const before = project.getRoot();
  let stored = Promise.resolve();
  const onSaving = (saving: Promise<void>) => {
    stored = saving;
  };
  const written = changeProject(project, createAndFile, { onSaving });
  if (!written || project.getRoot() === before) return refuse('tool-not-written');
  return { ...written.ref, stored, step: written.step };
}
