import {Circle, G, Path} from 'react-native-svg'

/** Two interlocked rings, one with a stone: stands for invitations and for marriage. Drawn in 20 by 20. */
export const rings = (
  <G stroke="currentColor" strokeWidth={1.75} strokeLinejoin="round">
    <Circle cx={7} cy={12.8} r={5.1} />
    <Circle cx={13} cy={12.8} r={5.1} />
    <Path d="M5.2 1.9h3.6l1.5 2L7 7.4 3.7 3.9z" />
  </G>
)
