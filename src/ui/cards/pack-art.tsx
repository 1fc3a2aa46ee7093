/*
 * Draws an element in the design of its pack, as a tile or as a large card in the line.
 * `StudioPackArt` takes the design from the node and spreads it into the props of `DesignedArt`,
 * which stacks the medium, a shade, the caption with its icon, and the layers, in that order.
 * Where the node has a `reactiveStyle`, its own fields take the place of the design's in the box,
 * the media filter and the font of the caption.
 */
import type { CSSProperties } from 'react';
import { mediaFilterStyle } from '../../model/board/node-style';
import type { BoardNode } from '../../model/board/types';
import { textBelowName } from '../../model/element/text/element-text';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import type { StudioDesign, StudioLayer, StudioStyle } from '../../model/records/studio-style';
import { useLocale } from '../../shell/language/locale';
import { CroppedImage } from '../crop/cropped-image';
import { SafeLink } from '../links/safe-link';
import { ElementImage } from '../tiles/element-image';
import { nodeBoxStyle, nodeFill } from './box-style';
import { cardControl } from './card-control';
import { MediaPlayer } from './media-player';

interface StudioPackArtProps {
  node: BoardNode;
  /** The face of a tile, or a large card in the line. */
  mode: 'tile' | 'reel';
  /** The element's own medium, if it has one. */
  mediaSrc?: string;
  /** A cover to show instead of the icon. */
  iconSrc?: string;
}

/** An element with the design from its pack, or with the person's own. */
export function StudioPackArt(props: StudioPackArtProps) {
  // Elements without a studio design render nothing here.
  const studio = props.node.elementPresentation?.studio;
  return studio ? <DesignedArt {...props} {...studio} /> : null;
}

const FONTS: Record<StudioStyle['font'], string> = {
  sans: 'system-ui,sans-serif',
  serif: 'Georgia,serif',
  mono: 'monospace',
};
/**
 * Serves both the horizontal `align` and the vertical `position`, so `left` and `top` share a
 * value.
 */
const EDGES = { left: 'start', top: 'start', center: 'center', right: 'end', bottom: 'end' };

function DesignedArt(props: StudioPackArtProps & StudioDesign) {
  const { node, mode, mediaSrc = '', type, style, layers } = props;
  // Tiles show no medium. In the line the element's own comes first, and `||` lets an empty
  // `mediaSrc` fall through to the node's address.
  const media = mode === 'reel' ? mediaSrc || node.url : '';
  // Pictures and films get the shade and replace the icon. A sound has a medium too but nothing to
  // look at, so its icon stays.
  const isMediaShown = media !== '' && (type === 'image' || type === 'video');
  return (
    <div className={`vx-pack-art vx-pack-${mode} vx-pack-motion-${style.animation}`} style={boxOf(node, style)}>
      {media && <PackMedia node={node} type={type} style={style} source={media} />}
      {isMediaShown && <span className="vx-pack-shade" style={{ opacity: style.overlay / 100 }} />}
      <Caption {...props} isMediaShown={isMediaShown} />
      {layers.map((layer) => (
        <Layer key={layer.id} {...layer} />
      ))}
    </div>
  );
}

/** The node's own fields replace the design once the person has styled it. */
function boxOf(node: BoardNode, style: StudioStyle): CSSProperties {
  // The `66` added to the accent below is its alpha in hex, 102 of 255 or 40%: `#ff0000` becomes
  // `#ff000066`. The accent therefore has to be a six-digit hex colour. The angle is used in both
  // cases, also for the person's own fill.
  const { fill, angle, bg, bg2, fg, radius, border, accent, font, duration } = style;
  const own: CSSProperties = node.reactiveStyle
    ? {
        ...nodeBoxStyle(node),
        background: nodeFill(node, angle),
        transform: node.rotation === 0 ? undefined : `rotate(${node.rotation}deg)`,
      }
    : {
        background: fill === 'gradient' ? `linear-gradient(${angle}deg, ${bg}, ${bg2})` : bg,
        color: fg,
        borderRadius: radius,
        border: `${border}px solid ${accent}66`,
        fontFamily: FONTS[font],
      };
  // Duration and accent come from the design even if the person has styled the node. The cast is
  // needed because `CSSProperties` doesn't know custom properties.
  return { ...own, '--pack-duration': `${duration}s`, '--pack-accent': accent } as CSSProperties;
}

/**
 * Undefined for a node without its own style, which spreads to nothing and leaves the design's
 * filter in place.
 */
const ownFilter = (node: BoardNode) => (node.reactiveStyle ? mediaFilterStyle(node) : undefined);

interface PackMediaProps extends Pick<StudioDesign, 'type' | 'style'> {
  node: BoardNode;
  source: string;
}

function PackMedia({ node, type, style, source }: PackMediaProps) {
  const { locale } = useLocale();
  const { mediaFit, mediaX, mediaY, brightness, saturation, blur } = style;
  // Contains the node's own filter, if any. The picture's style spreads `place` after `filter`, so
  // the node's filter wins there; in the other order the design would override the person.
  const place: CSSProperties = { objectFit: mediaFit, objectPosition: `${mediaX}% ${mediaY}%`, ...ownFilter(node) };
  if (type === 'image') {
    // Values of 100, 100 and 0 leave the picture unchanged. Films don't get this filter, only what
    // is in `place`.
    const filter = `brightness(${brightness}%) saturate(${saturation}%) blur(${blur}px)`;
    return (
      <ElementImage
        className="vx-pack-media"
        source={source}
        size="page"
        referrerPolicy="no-referrer"
        style={{ filter, ...place }}
      />
    );
  }
  // Other types show no medium even if the node has an address. The check also narrows `type` to
  // the two kinds the player takes.
  if (type !== 'video' && type !== 'audio') return null;
  return (
    <div className="vx-pack-media">
      <MediaPlayer kind={type} source={source} label={node.text} locale={locale} controls style={place} />
    </div>
  );
}

function Caption(props: StudioPackArtProps & StudioDesign & { isMediaShown: boolean }) {
  const { node, mode, style, isMediaShown } = props;
  const { locale } = useLocale();
  const text = textBelowName(node, locale);
  // `showLabel` matters on tiles only: in the line the name is shown regardless, and the further
  // text and the link appear there alone.
  const { padding, align, position, textSize, weight, showLabel } = style;
  // With a style of its own, the node's font fields count together: bold gives 700, anything else
  // 400, and the design's size and weight are ignored.
  const { reactiveStyle: isOwn, fontSize, bold, italic } = node;
  return (
    <div
      className="vx-pack-caption"
      style={{
        padding,
        fontSize: isOwn ? fontSize : textSize,
        fontWeight: isOwn ? (bold ? 700 : 400) : weight,
        fontStyle: isOwn && italic ? 'italic' : undefined,
        // On tiles all content is centred.
        ...(mode === 'reel' && { textAlign: align, alignItems: EDGES[align], justifyContent: EDGES[position] }),
      }}
    >
      {!isMediaShown && <PackIcon {...props} />}
      {(mode === 'reel' || showLabel) && <b dir="auto">{node.text}</b>}
      {mode === 'reel' && (
        <>
          {text && <p dir="auto">{text}</p>}
          {node.url && (
            <SafeLink href={node.url} {...cardControl}>
              <bdi>{node.text}</bdi> <span data-turn>↗</span>
            </SafeLink>
          )}
        </>
      )}
    </div>
  );
}

function PackIcon({ node, iconSrc, iconUrl, style }: StudioPackArtProps & StudioDesign) {
  // The cover comes first, then the icon's address from the design, then the node's symbol, which
  // the font size scales. The `33` added to the accent is an alpha of 51 in 255, or 20%.
  const { iconSize, iconShape, accent } = style;
  return (
    <span
      className="vx-pack-icon"
      style={{
        fontSize: iconSize,
        borderRadius: { none: undefined, circle: '50%', square: 8 }[iconShape],
        background: iconShape === 'none' ? undefined : `${accent}33`,
      }}
    >
      {iconSrc ? (
        <span className="cover">
          <CroppedImage
            src={iconSrc}
            crop={node.elementPresentation?.cover?.crop ?? DEFAULT_IMAGE_CROP}
            style={ownFilter(node)}
          />
        </span>
      ) : iconUrl ? (
        <ElementImage source={iconUrl} referrerPolicy="no-referrer" />
      ) : (
        node.symbol
      )}
    </span>
  );
}

/**
 * Placed by its centre: `x` and `y` are percentages of the surrounding box, and the translation by
 * half its own size moves the layer's middle onto that point. It comes before the rotation, so the
 * layer turns around that point.
 */
function Layer({ kind, value, x, y, size, rotate, opacity, color, shape }: StudioLayer) {
  // Text and icons grow with the font size, other kinds with the width. The unit `cqw` is a
  // hundredth of the container's width, so a size of 26 gives 10cqw, a tenth of it. Among shapes,
  // a line is 3 pixels high and the others are as high as wide.
  const isText = kind === 'text' || kind === 'icon';
  return (
    <span
      className={`vx-pack-layer vx-pack-layer-${kind}`}
      style={{
        left: `${x}%`,
        top: `${y}%`,
        opacity: opacity / 100,
        color,
        transform: `translate(-50%, -50%) rotate(${rotate}deg)`,
        fontSize: `${size / 2.6}cqw`,
        width: isText ? undefined : `${size}%`,
        ...(kind === 'shape' && {
          background: color,
          borderRadius: shape === 'circle' ? '50%' : undefined,
          ...(shape === 'line' ? { height: 3 } : { aspectRatio: 1 }),
        }),
      }}
    >
      {isText && <bdi>{value}</bdi>}
      {kind === 'image' && value && <ElementImage source={value} referrerPolicy="no-referrer" />}
    </span>
  );
}
