// Hands over to the mock that the package itself ships for Jest.
module.exports = require('react-native-notify-kit/jest-mock')
