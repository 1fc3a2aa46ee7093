export { ElementEditor } from './element-editor';
export { editWork, openEditorMenu } from './events';
export { MyElements } from './lazy-screens';
export type { MyElementsProps } from './screen-props';
