// Passes on the mock that the package ships for Jest.
module.exports = require('@stripe/stripe-react-native/jest/mock')
