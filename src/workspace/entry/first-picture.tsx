import { AtlasHome } from '../../atlas';
import { directionOf, LOCALES } from '../../base/languages';
import { landscapeImage, wideLandscapeImage } from '../../shell/files/assets';
import { LocaleProvider } from '../../shell/language/locale';

/** As `LandscapePicture` shows it, which browsers would also load for those who don't see the first picture. */
const LANDSCAPE = `
.first-picture > .k-ground { background: center / cover url(${landscapeImage('atlas').src}); }
@media (min-aspect-ratio: 1/1) { .first-picture > .k-ground { background-image: url(${wideLandscapeImage('atlas').src}); } }
`;

/** What a new visitor sees until the app has started: the page with the search field. The build writes it into the page. */
export function FirstPicture() {
  return (
    <div className="first-picture k-place" data-workspace-level="atlas">
      <style>{LANDSCAPE}</style>
      <div className="k-ground" data-plane="atlas" />
      {LOCALES.map((locale) => (
        <div key={locale} className="k" lang={locale} dir={directionOf(locale)}>
          <LocaleProvider initial={locale}>
            <AtlasHome onSearch={() => {}} />
          </LocaleProvider>
        </div>
      ))}
    </div>
  );
}
