/** A file that has moved since it was picked, or that a cloud doesn't deliver. */
export function unreadableFile(name: string): File {
  const fail = () => Promise.reject(new DOMException('The requested file could not be read.', 'NotReadableError'));
  const file = new File(['?'], name);
  return Object.assign(file, { arrayBuffer: fail, text: fail, slice: () => file });
}
