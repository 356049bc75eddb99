/** Pictures for members without a photo. */
export const FACES = {
  man: require('#/assets/images/faces/man-star.png'),
  woman: require('#/assets/images/faces/woman-star.png'),
  veiled: require('#/assets/images/faces/woman-hijab-star.png'),
}
