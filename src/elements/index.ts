export { ElementEditor } from './element-editor';
export { editWork, openEditorMenu, readWork } from './events';
export { MyElements } from './lazy-screens';
export type { MyElementsProps } from './screen-props';
