export { ElementEditor } from './element-editor';
export { type CreateElementRequest, createWork, editWork, openEditorMenu, readWork } from './events';
export type { ElementEditorProps, MyElementsProps, StepWork } from './screen-props';
