export interface EmbeddedVideoProps {
  /** Of a video on YouTube. */
  id: string
  title: string
  /** The address that a phone gives for the page around the player, which refuses a page without one. */
  site: string
}

/** A video with its host's own controls, as large as its parent. It starts only when the member starts it. */
export const EmbeddedVideo = ({id, title}: EmbeddedVideoProps) => (
  <iframe
    title={title}
    src={`https://www.youtube-nocookie.com/embed/${encodeURIComponent(id)}?rel=0`}
    loading="lazy"
    allow="encrypted-media; fullscreen"
    style={{flex: 1, border: 0}}
  />
)
