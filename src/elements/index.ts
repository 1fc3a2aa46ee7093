export { ElementEditor } from './element-editor';
export { type CreateElementRequest, createWork, editWork, openEditorMenu, readWork } from './events';
export { MyElements } from './lazy-screens';
export type { ElementEditorProps, MyElementsProps } from './screen-props';
