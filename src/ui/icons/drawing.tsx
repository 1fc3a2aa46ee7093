import { type ComponentProps, useCallback } from 'react';

const drawings = new Map<string, DocumentFragment>();

/** Parses each drawing once and copies it, since parsing takes longer than anything else about an icon. */
function copyOf(lines: string): Node {
  let drawing = drawings.get(lines);
  if (!drawing) {
    const svg = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
    svg.innerHTML = lines;
    drawing = document.createDocumentFragment();
    drawing.append(...svg.childNodes);
    drawings.set(lines, drawing);
  }
  return drawing.cloneNode(true);
}

/** The only place with raw markup: lines from our own tables, looked up by name. Never pass in a text from outside. */
export function Drawing({ lines, ...attributes }: ComponentProps<'svg'> & { lines: string }) {
  const draw = useCallback((svg: SVGSVGElement | null) => svg?.replaceChildren(copyOf(lines)), [lines]);
  return (
    <svg
      viewBox="0 0 48 48"
      fill="none"
      stroke="currentColor"
      strokeWidth="1.8"
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      focusable="false"
      {...attributes}
      // Where the build renders the first picture, there is no element to draw in.
      {...(import.meta.env.SSR && { dangerouslySetInnerHTML: { __html: lines } })}
      ref={draw}
    />
  );
}
