/**
 * Keeps the app alive while the browser translates the page. Translators put elements of their own in the place of texts,
 * but React still holds the texts: it would change them unseen, and fail when it removes one or inserts something before
 * it. So a text returns to its place when React needs it there, and is translated again if it stays.
 */
export function outliveTranslators(): void {
  const translations = new WeakMap<Node, Node>();
  const bringBack = (text: Node): void => {
    const translation = translations.get(text);
    if (!text.parentNode) translation?.parentNode?.replaceChild(text, translation);
  };

  const changes = new MutationObserver((records) => {
    for (const { type, target, removedNodes, addedNodes } of records) {
      const [text] = removedNodes;
      const [translation] = addedNodes;
      if (type === 'characterData') bringBack(target);
      else if (text instanceof Text && translation) {
        translations.set(text, translation);
        // It has left the page, so it has to be observed by itself.
        changes.observe(text, { characterData: true });
      }
    }
  });
  changes.observe(document, { childList: true, subtree: true });

  const { removeChild, insertBefore } = Node.prototype;
  Node.prototype.removeChild = function <Child extends Node>(this: Node, child: Child): Child {
    if (child.parentNode !== this) bringBack(child);
    return child.parentNode === this ? (removeChild.call(this, child) as Child) : child;
  };
  Node.prototype.insertBefore = function <Child extends Node>(this: Node, child: Child, next: Node | null): Child {
    if (next && next.parentNode !== this) bringBack(next);
    return insertBefore.call(this, child, next?.parentNode === this ? next : null) as Child;
  };
}
