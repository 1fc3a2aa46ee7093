/*
 * Shows one video with its own play and sound buttons. A tap on the picture or on the play button
 * only asks the element to start or stop; the state behind the icon follows the element's own play
 * and pause events, so it stays right when playback ends by itself. Sound goes the other way, from
 * state to element.
 */
import { useRef, useState } from 'react';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import './feed-video.css';

/** Before that moment many videos are black. */
const FIRST_PICTURE = 0.001;

interface FeedVideoProps {
  src: string;
  loop?: boolean;
}

/** A video inside a card. It begins without its sound. */
export function FeedVideo({ src, loop }: FeedVideoProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [isMuted, setMuted] = useState(true);
  const [isPaused, setPaused] = useState(true);
  const toggle = () => {
    // The promise of play() rejects when the browser refuses to start or a pause comes in between;
    // the empty catch keeps that from becoming an unhandled rejection.
    if (isPaused) void video.current?.play().catch(() => {});
    else video.current?.pause();
  };
  return (
    <div className="vx-feed-video">
      <video
        ref={video}
        src={src}
        loop={loop}
        muted={isMuted}
        playsInline
        preload="metadata"
        onClick={toggle}
        onLoadedMetadata={({ currentTarget }) => {
          const { paused, currentTime, duration } = currentTarget;
          // A live stream has an infinite duration, and a clip of 0.001 s or less has no later
          // picture to seek to; both stay at 0.
          const hasPicture = Number.isFinite(duration) && duration > FIRST_PICTURE;
          if (paused && currentTime === 0 && hasPicture) currentTarget.currentTime = FIRST_PICTURE;
        }}
        onPlay={() => setPaused(false)}
        onPause={() => setPaused(true)}
      />
      <button
        type="button"
        className="vx-feed-play k-tool on-picture"
        aria-label={isPaused ? 'Video abspielen' : 'Video pausieren'}
        data-vx-control
        onClick={toggle}
      >
        <Icon name={isPaused ? 'play' : 'pause'} />
      </button>
      <button
        type="button"
        className="vx-feed-sound k-tool on-picture"
        aria-label={isMuted ? 'Ton einschalten' : 'Ton ausschalten'}
        data-vx-control
        onClick={() => setMuted(!isMuted)}
      >
        <MotifIcon name="audio" className="k-motif" />
      </button>
    </div>
  );
}
