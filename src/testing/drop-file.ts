/** Returns whether the page took care of the file. Otherwise the browser shows it in place of the app. */
export function dropFile(target: Element, name = 'Brief.txt'): boolean {
  const dataTransfer = new DataTransfer();
  dataTransfer.items.add(new File([`Liebe Mutter, hier ${name}`], name));
  const drag = (type: string) =>
    !target.dispatchEvent(new DragEvent(type, { dataTransfer, bubbles: true, cancelable: true }));
  return drag('dragover') && drag('drop');
}
