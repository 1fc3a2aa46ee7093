import type { CreationPlace } from '../model/collection/intake-orders';
import type { ElementRef } from '../model/records/element-ref';

/** The window events that open the element editor. Screens use them, so that they don't depend on the editor. */
interface EditorRequests {
  /** Opens the menu of the editor. Works created there are added below the parent. */
  'korvo:editor-menu': CreateElementRequest;
  /** Makes a new work and opens it for editing. */
  'korvo:create-element': CreateElementRequest;
  /** Opens a work for editing; installed ones open for reading. */
  'korvo:edit-element': ElementRef;
  'korvo:read-editor-element': ElementRef;
}

export interface CreateElementRequest {
  parent: CreationPlace;
}

export type EditorRequest = {
  [Name in keyof EditorRequests]: { name: Name; detail: EditorRequests[Name] };
}[keyof EditorRequests];

const ask = <Name extends keyof EditorRequests>(name: Name, detail: EditorRequests[Name]): void =>
  void window.dispatchEvent(new CustomEvent(name, { detail }));

export const openEditorMenu = (parent: ElementRef | null): void => ask('korvo:editor-menu', { parent });
export const createWork = (parent: CreationPlace): void => ask('korvo:create-element', { parent });
export const editWork = (ref: ElementRef): void => ask('korvo:edit-element', ref);
export const readWork = (ref: ElementRef): void => ask('korvo:read-editor-element', ref);

const NAMES: readonly (keyof EditorRequests)[] = [
  'korvo:editor-menu',
  'korvo:create-element',
  'korvo:edit-element',
  'korvo:read-editor-element',
];

/** Listens to all requests. Returns a function to stop. */
export function onEditorRequest(listener: (request: EditorRequest) => void): () => void {
  const hear = ({ type, detail }: Event & { detail?: unknown }) => listener({ name: type, detail } as EditorRequest);
  for (const name of NAMES) window.addEventListener(name, hear);
  return () => {
    for (const name of NAMES) window.removeEventListener(name, hear);
  };
}
