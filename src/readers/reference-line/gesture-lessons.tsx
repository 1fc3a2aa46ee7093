import { REFERENCE_LINE_TEXTS as TEXTS } from '../../content/texts/sharing/reference-line-texts';
import { useLocale } from '../../shell/language/locale';
import { tutorialImageUrl } from '../../ui/motion/tutorial-image';

/** How to read on, and how to get back. */
export function GestureLessons() {
  const { p } = useLocale();
  return (
    <article className="lessons">
      <section>
        <img src={tutorialImageUrl('swipe')} alt="" width={800} height={800} draggable={false} />
        <p className="k-read">{p(TEXTS.swipe)}</p>
      </section>
      <section>
        <img src={tutorialImageUrl('pinch')} alt="" width={800} height={800} draggable={false} />
        <h1 className="k-h">{p(TEXTS.enjoy)}</h1>
        <p className="k-read">{p(TEXTS.pinch)}</p>
      </section>
    </article>
  );
}
